// All shown colliders and bodies, and the physics turn of a frame: bodies fall and are stopped
// (Solids), then contacts are found and reported (Contacts).
#pragma once

#include <memory>
#include <vector>

#include "engine/physics/Contacts.h"
#include "engine/physics/Shape.h"
#include "engine/physics/Solids.h"

class Body;
class Collider;
class Object;

// A shown collider, with a copy of its shape as it stands in the world.
struct Placed {
    Collider* collider;  // null once it is gone
    Object* object;
    Ref<Body> body;          // moves it; none for scenery
    uint32_t contactNumber;  // one for all colliders of an object, and a new one for each life
    uint32_t poseChanges = 0;
    int layer = 0;
    bool isTrigger = false;
    bool isSeen = false, hasMoved = false;
    Shape shape{};
    Bounds bounds{};
    std::unique_ptr<SolidScenery> scenery{};

    bool IsSomewhere() const { return bounds.low.x <= bounds.high.x; }
};

class Space {
  public:
    static Space& Get();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(Body& body);
    void Remove(Body& body);
    void LinkBodies() { areBodiesLinked = false; }  // a new one may have come above colliders

    void Step(float seconds);
    // Whether the object still has a collider of this life.
    bool IsThere(const Object& object, uint32_t contactNumber) const;
    // Colliders on the layers whose bounds meet these.
    template <class Visitor>
    void VisitNear(const Bounds& bounds, int layerMask, Visitor&& visit) {
        Refresh();
        for (const Placed& each : colliders)
            if (each.collider && (1 << each.layer & layerMask) && each.bounds.Meets(bounds))
                visit(each);
    }

  private:
    struct Moving {
        Body* body;  // null once it is gone
        uint32_t poseChanges = 0;
        std::vector<Shape> parts{}, newParts{};  // solid colliders, within the object
        bool isScenery = false;
        std::unique_ptr<SolidBody> solid{};
    };

    void Refresh();  // takes over what game code has moved or changed
    void Refresh(Placed& each);
    void RefreshSolids();
    void MoveBodies(float seconds);
    static void MoveFreely(Body& body, float seconds);
    void FillHoles();

    Solids solids;
    Contacts contacts;
    std::vector<Placed> colliders;
    std::vector<Moving> bodies;
    uint32_t contactNumbers = 0;
    bool areBodiesLinked = true;
};
