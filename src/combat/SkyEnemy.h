// The base of the land mode's flying enemies: it hovers above the hero, and most hurt effects do
// nothing to it.
#pragma once

#include "combat/Enemy.h"

class SkyEnemy : public Enemy {
  public:
    void SetShadowPos();  // on the hero's height

    void SubOnEnable() override;
    void SetHurtTypeBuff(HurtType hurtType, Vector3 force, float debuffTm) override;
    bool CreateBubble() override { return false; }

    float flyheigh = 0;  // above the hero
};
