// What land enemies do in each state of their animator: the small decisions that lead from one
// state to the next. Graphs name these classes below their states; kinds and bosses derive their
// own. Each acts only while the enemy's recorded state is still the one that it serves.
#pragma once

#include "combat/Enemy.h"
#include "engine/animation/StateBehaviour.h"

class EnemyState : public StateBehaviour {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    Ref<Enemy> target;

  protected:
    // False when the behaviour has to keep still. Finds the enemy when it has not yet.
    bool IsIn(Enemy::StateEnum state, Animator& animator);
};

class EnemyIdleNormal : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    // The target is in reach.
    virtual void SetAttack(Animator& animator, const StateInfo& stateInfo, int layerIndex);
};

class EnemyWalkNormal : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class EnemyAttackNormal : public EnemyState {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    Ref<NormalSkill> attack;
};

class EnemyHurtNormal : public EnemyState {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class EnemyDownNormal : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class EnemyUpNormal : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class EnemyFlyAwayNormal : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

// The stun's own timer ends this state.
class EnemyDizzyNormal : public EnemyState {};

class EnemyProvocation : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class EnemyDeadNormal : public EnemyState {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    float rotateSpeed = 10;
    bool isAlreadyDead = false;
};

class EnemyComeIdleNormal : public EnemyState {
  public:
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class EnemyAdsorptionNormal : public EnemyState {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

// Rises in its bubble.
class EnemyBubbleControlNormal : public EnemyState {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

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
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    float bubbleDownSpeed = 70;
};

// Leads from one state to another when its clip has played often enough. Kinds derive from it.
class EnemyAnimaChangeEvent : public EnemyState {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    virtual void SetStateEnter() { isPlayCurStateAC = false; }
    virtual void SetStateInvincible(bool enter);
    virtual void UpdateCheckAC(const StateInfo& stateInfo);

    float loopTm = 1;
    Enemy::StateEnum curState = Enemy::StateEnum::Non, toState = Enemy::StateEnum::Non;
    bool beStartInvincible = false, beEndSetInvincible = false, beEndInvincible = false;
    Ref<AudioClip> curStateAC;
    float playCurStateACTime = 0;
    bool isPlayCurStateAC = false;
};

class EnemyCommonAniEvent : public StateBehaviour {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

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
