// The wild boar. Between two of its special attacks it always strikes with its tusks; its roar
// tells the hero to keep away.
#pragma once

#include "bosses/WalkingBoss.h"

class BOSSPig : public WalkingBoss {
  public:
    void PlayRoar();

    void GetAttackI() override;
    void SubOnEnable() override;

    Ref<Object> houEffect;
    Ref<AudioClip> houAC;
    float playHouACTime = 0;  // of the clips in which it roars

    int specialAttackIndex = 0;  // the one that it used last
};

class EnterBOSSPig : public StateOf<BOSSPig> {
  public:
    EnterBOSSPig() : StateOf(Enter, Walk) {}
    void OnEnter() override;
    void OnStep() override;

  protected:
    void OnClipEnd() override;

  private:
    bool isPlayHou = false;
};

class WalkBossPig : public WalkingBossComes {
  protected:
    void OnArrived() override;
};

class IdleBOSSPig : public StateOf<BOSSPig> {
  public:
    IdleBOSSPig() : StateOf(Idle) {}
    void OnStep() override;
};

class AttackBossPig : public StateOf<BOSSPig, EnemyAttackNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;

  private:
    bool isPlayHou = false;
};

// Makes its object as large as another one, times a factor: for a boar on show.
class BigBossPig : public Component {
  public:
    void OnShow() override;

    Ref<Object> boss_pig;
    float bigScale = 1;
};
