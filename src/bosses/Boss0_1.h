// The tracked platform with a missile as tall as itself. Its lamps tell which attack comes next,
// and it needs a long pause after the missile. In the first level the player learns about skills
// here.
#pragma once

#include "bosses/LandBoss.h"

class Boss0_1 : public LandBoss {
  public:
    void GetAttackI() override;

    void SubOnEnable() override;
    void SubUpdate() override;
    void OnBeaten() override;
    void setDead() override;

    Ref<Object> BigDaoDanTF;      // the missile, while it is on board
    Ref<AudioClip> BigDaoDanTip;  // warns of it
    List<Ref<AudioClip>> DurnoFaile;
};

class EnterBoss0_1 : public BossEnter {
  public:
    Ref<AudioClip> enterReday;

  protected:
    void OnClipEnd() override;
};

class AttackBoss0_1 : public StateOf<Boss0_1, BossAttack> {
  public:
    void OnEnter() override;
    void OnLeave() override;
};
