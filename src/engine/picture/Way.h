// The last two poses of something that moves by steps. Pictures between two steps show it on its
// way; what was shown or hung elsewhere meanwhile, put far off or turned over has not moved but is
// just there.
#pragma once

#include "engine/Object.h"

class Way {
  public:
    void TakeStep(const Object& object);
    // At this share of the last step.
    Matrix At(const Object& object, float share) const;

  private:
    Matrix before, now;
    const Object* parent = nullptr;  // only compared
    uint32_t poseChanges = 0, spawnNumber = 0;
    bool isKnown = false, isMoving = false;
};
