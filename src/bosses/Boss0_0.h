// The hunched walker with two blades. It comes up to the hero and stays there: its blows reach only
// so far. In some levels a bigger machine follows when it bursts.
#pragma once

#include "bosses/LandBoss.h"
#include "combat/HurtType.h"

class Boss0_0 : public LandBoss {
  public:
    void SubOnEnable() override;
    void setDead() override;
    bool EndsLevel() const override { return !IsHaveBigBoss && LandBoss::EndsLevel(); }
    Sequence StartDead() override;

    bool IsHaveBigBoss = false;
};

class EnterBoss0_0 : public BossEnter {
  public:
    EnterBoss0_0() : BossEnter(Walk) {}
    void OnEnter() override;
};

class AttackBoss0_0 : public BossAttack {
  public:
    void OnEnter() override;
};

// Its pilot loses his temper, and the bigger boss takes its place.
class ShowRobotPreBoss0_0 : public StateOf<Boss0_0> {
  public:
    ShowRobotPreBoss0_0() : StateOf(ShowRobotPre) {}
    void OnEnter() override;

    Ref<AudioClip> DurnoAngry;
    float showBossDelay = 1;
    Ref<Object> BigBoss;

  protected:
    void OnClipEnd() override;

  private:
    bool isSet = false;
};

// A blow: hits everybody within reach once, in the moment in which it is shown.
class Boss0_0Attack : public Component {
  public:
    void OnShow() override;

    float AttackDistance = 0;
    List<Ref<Object>> KnifeLightTFs, attackEnemyEffectObjs;  // at the blade; on each who is hit
    Ref<AudioClip> attackSpeakACs;
    int Damage = 0, DamageAddWithLevel = 0;
    HurtType hurtType = HurtType::NON;
    float DebuffTm = 0;
    bool IsShackScreen = false;
};
