// Hits its owner's target once each time it is shown, without a shot or a zone.
#pragma once

#include "combat/Biont.h"

class RangeAttackSkill : public Component {
  public:
    void OnCreate() override;
    void OnShow() override;

    HurtType attackType = HurtType::NON;
    float debuffTm = 0;
    bool isThinkDis = false;  // only within attackDis along the run
    float attackDis = 0;
    bool isSelfDamege = false;  // its own damage instead of the owner's
    int damageBase = 0, damageAddWithLevel = 0;
    Ref<Biont> biont;
};
