// A place that hurts the hero and the squad: each of them once, whenever they enter it.
#pragma once

#include "combat/HurtType.h"
#include "engine/Component.h"

class EffectHurt : public Component {
  public:
    void OnShow() override;
    void OnTriggerEnter(Object& other) override;

    int baseDamage = 0, addDamage = 0;  // at level 0, and for each level of the chapter
    HurtType hurtType = HurtType::NON;
    int curDamage = 0;
};
