// Marks the flying boss, which fights on land first and then in the plane stage. It has no attacks
// of its own yet; creation points and the hero's aim know it.
#pragma once

#include "combat/Biont.h"

class BossFly : public Biont {
  public:
    void SetBossFlyInSky(bool inSky) { isInSky = inSky; }
    bool isInSky = false;
};
