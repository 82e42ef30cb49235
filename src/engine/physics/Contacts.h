// Finds who touches whom, and tells both sides that it began, lasts or ended. Only pairs are tested
// of which one side listens.
#pragma once

#include <cstdint>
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
        uint64_t key;  // both numbers, the lower first, and whether both are solid
        bool isHeard;  // while it lasts
        Touch(uint32_t a, uint32_t b, bool isSolid, bool isHeard)
            : key(uint64_t{a} << 32 | b << 1 | (isSolid ? 1 : 0)), isHeard(isHeard) {}
        uint32_t A() const { return static_cast<uint32_t>(key >> 32); }
        uint32_t B() const { return static_cast<uint32_t>(key) >> 1; }
        bool IsSolid() const { return key & 1; }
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
    std::vector<Touch> touches, newTouches;  // by their keys
    std::vector<Event> events;
};
