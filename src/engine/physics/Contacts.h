// Finds who touches whom, and tells both sides that it began, lasts or ended. Only pairs are tested
// of which one side listens.
#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "engine/physics/Placed.h"

class Object;

class Contacts {
  public:
    void Step(const PlacedList& placed);
    void StillChanged() { isStillStale = true; }  // something that no Body moves

  private:
    enum class Kind { Enter, Stay, Exit };
    // Knows its objects by number alone: they may be gone at any time.
    struct Touch {
        uint32_t a, b;  // the lower first
        bool isSolid;
        bool isHeard;  // while it lasts
        auto Key() const { return std::pair(uint64_t{a} << 32 | b, isSolid); }
    };
    struct Event {
        Kind kind;
        Touch touch;
    };
    // One in a list that is sorted by where they begin along the level.
    struct Span {
        Bounds bounds;
        bool hearsContacts;
        const Placed* placed;
    };

    void Sort(const PlacedList& placed);
    void Find();
    void Test(const Span& one, const Span& other);
    void Compare();
    static void Tell(const Event& event);
    static void TellOne(Object& receiver, Object& other, Kind kind, bool isSolid);

    std::vector<Span> moving, still;
    bool isStillStale = true;
    std::vector<Touch> touches, newTouches;  // in the order of their keys
    std::vector<Event> events;
};
