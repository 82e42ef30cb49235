// All shown colliders and bodies, and the physics turn of a frame: bodies fall and are stopped
// (Solids), then contacts are found and reported (Contacts).
#pragma once

#include <memory>
#include <vector>

#include "engine/physics/Contacts.h"
#include "engine/physics/Placed.h"
#include "engine/physics/Solids.h"

class Space {
  public:
    static Space& Get();

    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(Body& body);
    void Remove(Body& body);
    void LinkBodies() { areBodiesLinked = false; }  // a new one may have come above colliders
    void TakeNote(Placed& moved) { movedSinceRefresh.push_back(&moved); }

    void Step(float seconds);
    const Placed* Find(uint32_t number) const;  // none once it was hidden
    int AwakeCount() const;                     // bodies that scenery stops, without those at rest
    // Every collider on these layers whose bounds meet those, where it stands now.
    template <class Visitor>
    void VisitNear(const Bounds& bounds, int layerMask, Visitor&& visit) {
        RefreshMoved();
        for (const PlacedSlot& slot : placed)
            if (slot.bounds.Meets(bounds) && (1 << slot.placed->object.layer & layerMask))
                for (const Placed::Part& part : slot.placed->parts)
                    if (part.bounds.Meets(bounds)) visit(slot.placed->object, part.shape);
    }

  private:
    struct Moving {
        Body* body;  // null once it is gone
        uint32_t poseChanges = 0;
        std::vector<RoundBox> parts{}, newParts{};  // solid colliders, within the object
        bool isScenery = false;
        std::unique_ptr<SolidBody> solid{};
    };

    void FillHoles();
    void RefreshMoved();
    void RefreshFields();
    void RefreshSolids();
    void RefreshSolid(Placed& each, Placed::Part& part);
    void MoveBodies(float seconds);
    static void MoveFreely(Body& body, float seconds);

    Solids solids;
    Contacts contacts;
    PlacedList placed;
    std::vector<Placed*> movedSinceRefresh;
    std::vector<Moving> bodies;
    uint32_t numbers = 0;
    bool areBodiesLinked = true;
};
