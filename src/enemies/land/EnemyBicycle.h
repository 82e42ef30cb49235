// The cyclist: it rides in, and nothing slows, stuns or throws it.
#pragma once

#include "combat/EnemyStates.h"

class EnemyBicycle : public Enemy {
  public:
    void SetComeState() override;
    void SetHurtTypeBuff(HurtType hurtType, Vector3 force, float debuffTm) override;
    void GoToDead() override;  // always where it is
};

class BicycleEnemyEnter : public EnemyState {
  public:
    BicycleEnemyEnter() : EnemyState(Enter) {}
    void OnStep() override;
};
