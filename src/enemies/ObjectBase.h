// All that flies against the pet in the plane stage, as small as the pet needs it.
#pragma once

#include "combat/Biont.h"

class ObjectBase : public Biont {
  public:
    virtual void SetDead() { object.Hide(); }  // at once, without a hit
};

// The big enemy of a stage.
class Virus : public ObjectBase {};

// A blob that sticks to the pet for a while.
class VirusBuff : public ObjectBase {
  public:
    void ReduceTm(float reduceVal) { curBuffTm -= reduceVal; }

    int buffIndex = 0;  // on which of the pet's places
    float curBuffTm = 0;
};
