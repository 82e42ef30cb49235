// Those who enter in a way of their own, which their animators show: the dustbin wolf, and the
// boxer, who runs in and can't be hurt until it has reached somebody.
#pragma once

#include "combat/EnemyStates.h"
#include "core/SoundSpecialEffectMgr.h"

class EnemyLTL : public Enemy {
  public:
    void SetComeState() override;
};

class LJLEnemyEnter : public EnemyState {
  public:
    LJLEnemyEnter() : EnemyState(Enter) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;

    float dashSpeed = 0;
    Ref<AudioClip> enterAC;  // loops as long as it runs

  private:
    HeldSound puffing;
};
