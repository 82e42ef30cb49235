// Makes an object fall, fly when it is pushed, and stop at solid scenery. Game code may write the
// transform at any time: the body takes the new place, and scenery pushes it out in the same step.
// Without solid colliders it moves freely, so that shots carry one too.
#pragma once

#include "engine/Component.h"

class Body : public Component {
  public:
    bool useGravity = true;
    bool isKinematic = false;  // moved by game code alone
    bool isUpright = true;     // never tips over; its rotation belongs to game code
    bool lockX = false, lockY = false, lockZ = false;
    float mass = 1;
    Vector3 velocity;  // in units a second; read and written by physics each step

    void Push(Vector3 impulse);
    // Away from a blast. The push fades to nothing at the radius, or not at all when that is 0; the
    // lift puts the blast so far below its place, and so throws upwards.
    void PushFromBlast(float impulse, Vector3 place, float radius, float lift = 0);

    Vector3 WithoutLocked(Vector3 way) const {
        return {lockX ? 0 : way.x, lockY ? 0 : way.y, lockZ ? 0 : way.z};
    }

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnDestroy() override;

  private:
    friend class Space;
    int placeInSpace = -1;
};
