// Finds who touches whom, and tells both sides that it began, lasts or ended. Only pairs are tested
// of which one side listens. Shots, pickups and others that are triggers alone and that a Body
// moves pass through those of their own layer: what they are after has another layer, or is solid.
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
    // Who is of one kin meets the same others.
    struct Kin {
        bool isStill, hearsContacts;
        int triggerLayer;  // of those that move and are triggers alone
        bool operator==(const Kin&) const = default;
        bool MayMeet(const Kin& other) const;
    };
    // One in a list that is sorted by where they begin along the level.
    struct Span {
        Bounds bounds;
        const Placed* placed;
        float Begin() const { return bounds.low.z; }
        float End() const { return bounds.high.z; }
    };
    struct Group {
        Kin kin;
        std::vector<Span> spans;
    };

    std::vector<Span>& SpansOf(const Kin& kin);
    void Sort(const PlacedList& placed);
    void Find();
    void Find(const std::vector<Span>& ones, const std::vector<Span>& others);
    void Test(const Span& one, const Span& other);
    void Compare();
    static void Tell(const Event& event);
    static void TellOne(Object& receiver, Object& other, Kind kind, bool isSolid);

    std::vector<Group> groups;
    bool isStillStale = true;
    std::vector<Touch> touches, newTouches;  // by their keys
    std::vector<Event> events;
};
