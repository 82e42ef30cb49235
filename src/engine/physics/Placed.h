// An object with shown colliders, with copies of their shapes as they stand in the world.
#pragma once

#include <memory>
#include <vector>

#include "engine/Object.h"
#include "engine/physics/RoundBox.h"

class Body;
class Collider;
class SolidScenery;

struct Placed final : Transform::Watcher {
    struct Part {
        Collider* collider;
        bool isTrigger = false;
        RoundBox shape{};
        Bounds bounds{};
        std::unique_ptr<SolidScenery> scenery{};
    };

    Object& object;
    const uint32_t number;  // a new one each time that it is shown
    size_t place = 0;       // in Space's list
    Ref<Object> parent;     // as it was when its body was looked up
    Ref<Body> body;         // moves it; none for scenery
    std::vector<Part> parts;
    bool isNoted = false, hasMoved = false;
    bool hearsContacts = false, hearsStays = false;  // some component of the object does

    Placed(Object& object, uint32_t number);
    ~Placed();
    void OnMoved() override;
    void LinkBody();
    Bounds RefreshShapes();  // returns what lies around all of them
    void RefreshFields();
    // The layer of an object that is nothing but triggers, else none.
    static constexpr int noLayer = -1;
    int TriggerLayer() const;
};

// In the order in which they were shown, and so of their numbers.
struct PlacedSlot {
    uint32_t number;
    Bounds bounds;                   // around all its parts; beside each other for fast searches
    std::unique_ptr<Placed> placed;  // null once it is gone
};
using PlacedList = std::vector<PlacedSlot>;
