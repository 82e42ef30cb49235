// Finds who touches whom, and tells both sides that it began, lasts or ended. Only pairs are tested
// of which one side listens.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/Ref.h"

class Object;
struct Placed;

class Contacts {
  public:
    void Step(const std::vector<Placed>& colliders);

  private:
    enum class Kind { Enter, Stay, Exit };
    struct Touch {
        uint32_t a, b;  // contact numbers, the lower first
        bool isTrigger;
        Live<Object> objectA, objectB;
        auto Key() const { return std::tuple(a, b, !isTrigger); }
    };
    struct Event {
        Kind kind;
        Touch touch;
    };

    void Find(const std::vector<Placed>& colliders);
    void Test(const Placed& one, const Placed& other);
    void Compare();
    static void Tell(const Event& event);
    static void TellOne(Object& receiver, Object& other, Kind kind, bool isTrigger);

    std::vector<Touch> touches, newTouches;  // in the order of their keys
    std::vector<Event> events;
};
