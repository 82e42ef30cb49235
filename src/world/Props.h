// What the craft can take in the plane stage. It comes in along a path, as enemies do.
#pragma once

#include "combat/ObjectBase.h"

enum class PropType { Accelerate = 0, Shield = 1, Magnet = 2, Shotgun = 3, Gem = 4 };

class Props : public ObjectBase {
  public:
    void OnTriggerEnter(Object& other) override;

    PropType propType = PropType::Gem;  // only this one and Accelerate do anything
    float accelerateTm = 4;             // seconds
    Ref<AudioClip> propAC;
};
