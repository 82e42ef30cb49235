// Marks the flying boss, which fights on land first and then in the plane stage. It has no attacks
// of its own yet; creation points and the hero's aim know it.
#pragma once

#include "enemies/ObjectBase.h"

class BossFly : public ObjectBase {
  public:
    void SetBossFlyInSky(bool inSky) { isInSky = inSky; }
    bool isInSky = false;
};
