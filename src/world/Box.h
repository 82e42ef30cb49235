// A crate by the road. The first shot that hits it in view breaks it.
#pragma once

#include "combat/Biont.h"

class AudioClip;

class Box : public Biont {
  public:
    Vector3 getbodyCenterV3() override { return object.Position(); }
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;

    void OnCreate() override;

    Ref<Object> colliderTF;  // whose collider lets the hero and shots pass once it is broken
    float delayHide = 0;
    Ref<Object> deadEffect;
    Ref<AudioClip> deadAC;
};
