// The flying boss throws other flyers, hand after hand or backwards. A sequence of clips says which
// hand it is, and when it lets go.
#pragma once

#include "enemies/sky/ThrowEnemys.h"
#include "engine/animation/StateBehaviour.h"

class Animator;
class BossFly;

enum class ThrowState {
    ThrowNull = 0,
    ThrowStart1 = 1,
    ThrowLeft = 2,
    ThrowRight = 3,
    ThrowIdle = 4,
    ThrowStart2 = 5,
    ThrowBack = 6,
    ThrowEnd = 7,
};

struct AttackThrow {
    ThrowState throwState{};
    int loopTimes = 1;        // of an idle step
    float ThrowAniTimes = 0;  // the moment of the clip in which the hand opens
    List<ThrowEnemy> ThrowEnemys;
};

class BossFly_AttackThrow : public Component {
  public:
    void SetStart(BossFly& boss);
    void UpdateAnima(const StateInfo& stateInfo);

    bool BeThrowBack = false;  // one after another, by their own delays
    Ref<Object> throwLeft, throwRight, throwBack;
    Ref<Object> throwHandAni, throwBackAni;
    float CreateEnemyYRange = 0;
    List<AttackThrow> ThrowCons;

  private:
    void SetAnimaParam(ThrowState newThrow);
    void UpdateThrow();
    bool CheckThrowEnemy();
    void AddThrowEnemy();
    bool CheckThrowEnd() const;
    bool HasPlayed() const;
    const AttackThrow& Step() const { return ThrowCons[curThrowI]; }

    int curThrowI = 0, curThrowEnemyI = 0;
    ThrowState curThrowState{};
    std::string curThrowName;  // of the clip
    StateInfo animaInfo;
    Ref<BossFly> bossTarget;
    float throwDelayTime = 0;
};

// A mark on the boss's attacks, by which nothing happens.
class BossFly_Attack : public Component {};

class BossFly_AttackControl : public Component {
  public:
    void SetAttackControl(int attackEnum);  // -1: none
    void UpdateControl(const StateInfo& stateInfo);

    List<Ref<BossFly_AttackThrow>> attackThrows;

  private:
    int curAttackEnum = -1;
};
