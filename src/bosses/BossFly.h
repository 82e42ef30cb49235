// The flying boss: a land fight first, then the plane stage.
#pragma once

#include "combat/Biont.h"

class BossFly : public Biont {
  public:
    void SetBossFlyInSky(bool inSky) { isInSky = inSky; }
    bool isInSky = false;
};
