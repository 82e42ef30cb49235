// Something light by the road that shots hurl away. Nobody aims at it.
#pragma once

#include "combat/Biont.h"

class Body;

class Decoration : public Biont {
  public:
    void ReceiveAttack(int attack, Vector3 explosionPosition);

    Vector3 getbodyCenterV3() override { return object.Position(); }
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    void OnCreate() override;

    int maxHP = 0;
    float force = 0;

  private:
    Ref<Body> thisRigidbody;
};
