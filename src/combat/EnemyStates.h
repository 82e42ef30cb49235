// What land enemies do in each state of their animator: the small decisions that lead from one
// state to the next. Graphs name these classes below their states; kinds and bosses derive their
// own.
#pragma once

#include "combat/Enemy.h"
#include "engine/animation/OwnState.h"

class EnemyState : public OwnState<Enemy, Enemy::StateEnum::Non> {
  public:
    using enum Enemy::StateEnum;
    using OwnState::OwnState;

  protected:
    void Protect() const;  // as it begins: nothing hurts the enemy until somebody ends it
};

// For the states of one kind, which use its own fields: `StateOf<Kind>`, or
// `StateOf<Kind, EnemyWalkNormal>` where they do more than the usual state.
template <class Kind, class Base = EnemyState>
class StateOf : public Base {
  public:
    using Base::Base;

  protected:
    Kind& Own() const { return static_cast<Kind&>(*this->target); }
};

class EnemyIdleNormal : public EnemyState {
  public:
    EnemyIdleNormal() : EnemyState(Idle) {}
    void OnStep() override;
    virtual void SetAttack();  // the target is in reach
};

// Beside the idle behaviour: laughs at a beaten hero.
class EnemyGloats : public EnemyState {
  public:
    EnemyGloats() : EnemyState(Idle) {}
    void OnStep() override;
};

class EnemyLaughNormal : public EnemyState {
  public:
    EnemyLaughNormal() : EnemyState(Laugh, Idle) {}
};

class EnemyWalkNormal : public EnemyState {
  public:
    EnemyWalkNormal() : EnemyState(Walk) {}
    void OnStep() override;
    virtual float Pace() const { return target->MoveSpeed; }
};

class EnemyAttackNormal : public EnemyState {
  public:
    EnemyAttackNormal() : EnemyState(Attack) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;

    Ref<NormalSkill> attack;

  protected:
    void FollowSkillSpeed();  // the attack may slow its clip down or hurry it
};

class EnemyHurtNormal : public EnemyState {
  public:
    EnemyHurtNormal() : EnemyState(Hurt) {}
    void OnEnter() override;
    void OnStep() override;
    void OnClipEnd() override;
};

class EnemyDownNormal : public EnemyState {
  public:
    EnemyDownNormal() : EnemyState(Down) {}
    void OnClipEnd() override;
};

class EnemyUpNormal : public EnemyState {
  public:
    EnemyUpNormal() : EnemyState(Up, Idle) {}
};

class EnemyFlyAwayNormal : public EnemyState {
  public:
    EnemyFlyAwayNormal() : EnemyState(FlyAway, Up) {}
};

// The stun's own timer ends this state.
class EnemyDizzyNormal : public EnemyState {
  public:
    EnemyDizzyNormal() : EnemyState(Dizzy) {}
};

class EnemyProvocation : public EnemyState {
  public:
    EnemyProvocation() : EnemyState(Provocation, Idle) {}
};

class EnemyDeadNormal : public EnemyState {
  public:
    EnemyDeadNormal() : EnemyState(Dead) {}
    void OnEnter() override;
    void OnStep() override;
    void OnClipEnd() override;

    float rotateSpeed = 10;
    bool isAlreadyDead = false;
};

class EnemyComeIdleNormal : public EnemyState {
  public:
    EnemyComeIdleNormal() : EnemyState(ComeIdle) {}
    void OnStep() override;
};

class EnemyAdsorptionNormal : public EnemyState {
  public:
    EnemyAdsorptionNormal() : EnemyState(Adsorption) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;
};

// Rises in its bubble.
class EnemyBubbleControlNormal : public EnemyState {
  public:
    EnemyBubbleControlNormal() : EnemyState(BubbleControl) {}
    void OnEnter() override;
    void OnStep() override;

    float transformTm = 2;
    Vector3 targetScale{1.2f, 1.2f, 1.2f};
    float targetH = 20;
    float bubbleStayTm = 5;

    double endTransformTm = 0;
    bool isOver = false;
    float upSpeed = 0;
    Vector3 scaleSpeed;
};

// Sinks back to the ground.
class EnemyBubbleDownNormal : public EnemyState {
  public:
    EnemyBubbleDownNormal() : EnemyState(BubbleDown) {}
    void OnStep() override;

    float bubbleDownSpeed = 70;
};

// Leads from one state to another when its clip has played often enough. Kinds derive from it.
class EnemyAnimaChangeEvent : public EnemyState {
  public:
    EnemyAnimaChangeEvent() : EnemyState(Non) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;
    virtual void SetStateEnter() { isPlayCurStateAC = false; }
    virtual void SetStateInvincible(bool enter);
    virtual void UpdateCheckAC();

    float loopTm = 1;
    bool beStartInvincible = false, beEndSetInvincible = false, beEndInvincible = false;
    Ref<AudioClip> curStateAC;
    float playCurStateACTime = 0;
    bool isPlayCurStateAC = false;

  protected:
    void OnClipEnd() override {}
};

class EnemyCommonAniEvent : public StateBehaviour {
  public:
    void OnEnter() override;
    void OnUpdate() override;

    std::string _curAniName;
    int _aniLoopTimes = 0;
    Enemy::StateEnum _curState = Enemy::StateEnum::Non, _toState = Enemy::StateEnum::Non;
    Ref<Enemy> target;
};

// On the model itself: sounds and skin that its clips ask for.
class nomalAttackEve : public Component {
  public:
    Ref<Enemy> docom();
    void Enterscene();
    void walkaudio();

    Ref<AudioClip> AttackAudioClip, WalkAudioClip;
};
