// The big enemy of a plane stage, and the blobs that come with it.
#pragma once

#include "enemies/ObjectBase.h"

class Virus : public ObjectBase {};

// A blob that sticks to the pet for a while.
class VirusBuff : public ObjectBase {
  public:
    void ReduceTm(float reduceVal) { curBuffTm -= reduceVal; }

    int buffIndex = 0;  // on which of the pet's places
    float curBuffTm = 0;
};
