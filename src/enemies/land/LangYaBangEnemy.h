// The mace wolf and the pan wolf, who are worst together. The pan wolf comes in at a run; a mace
// wolf that catches up with it on the way bats it at the hero. Who batted stays behind and taunts.
#pragma once

#include "combat/EnemyStates.h"

class LangYaBangEnemy : public Enemy {
  public:
    void SubOnEnable() override { SetActive(combEffect, false); }
    void CheckLYBComboPDG() override;

    Ref<Object> combEffect;         // of the swing
    float showComboEffectTime = 0;  // clip time
    Ref<AudioClip> combAC;
};

class LangYaBangEnemyCombo : public StateOf<LangYaBangEnemy> {
  public:
    LangYaBangEnemyCombo() : StateOf(Combo, Provocation) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;

    bool isPlayCombAC = false, isShowCombEffect = false;
};

// Faster as long as it has not reached anybody.
class PinDiGuoEnemyWalk : public EnemyWalkNormal {
  public:
    float Pace() const override;
};

class PinDiGuoEnemyCombo : public EnemyState {
  public:
    PinDiGuoEnemyCombo() : EnemyState(Combo) {}
    void OnStep() override;
    void OnClipEnd() override;

    float flyStartTM = 0.1f, flyEndTM = 0.8f;  // clip times
    float flySpeed = 5;
};
