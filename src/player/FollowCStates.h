// What the pet does in each state of its animator: where it flies, when it shoots, and what
// follows.
#pragma once

#include "engine/animation/OwnState.h"
#include "player/FollowC.h"

class FollowCState : public OwnState<FollowC, FollowC::StateEnum::None> {
  public:
    using enum FollowC::StateEnum;
    using OwnState::OwnState;

  protected:
    void MoveForward(float speed) const;
    void SetNext(FollowC::StateEnum wanted) const { target->SetState(wanted); }
    // Turns first, if it must.
    void TurnAndThen(Vector3 place, FollowC::StateEnum wanted, bool asHero) const;
    bool HasStrayed() const;  // from the hero, or out of the picture
    float GapTo(Vector3 place) const;
};

class ComeFollowC : public FollowCState {
  public:
    ComeFollowC() : FollowCState(Come, Follow) {}
};

class StandFollowC : public FollowCState {
  public:
    StandFollowC() : FollowCState(Stand) {}

    float timeChangeToSpecial = 6;  // until it grows restless
    double changeTm = 0;

  protected:
    void OnBegin() override;
    void OnStep() override;
};

class FollowFollowC : public FollowCState {
  public:
    FollowFollowC() : FollowCState(Follow) {}

    float moveSpeed = 5;  // at least; it flies faster from afar
    float speed = 0;

  protected:
    void OnStep() override;
};

class MoveToAttackFollowC : public FollowCState {
  public:
    MoveToAttackFollowC() : FollowCState(MoveToAttack) {}

    float toAttackSpeed = 0;
    float moveTm = 5;  // it gives up after so many seconds
    float distanceToEnemy = 0;
    double endMoveTm = 0;

  protected:
    void OnBegin() override;
    void OnStep() override;
};

class AttackStayFollowC : public FollowCState {
  public:
    AttackStayFollowC() : FollowCState(AttackStay) {}

  protected:
    void OnStep() override;
    bool FindBetterPlace() const;
};

class AttackFollowC : public FollowCState {
  public:
    AttackFollowC() : FollowCState(Attack, AttackStay) {}
    void OnLeave() override;

  protected:
    void OnBegin() override;
};

// Flies away from below or above its target, still facing it.
class AwayEnemyFollowC : public FollowCState {
  public:
    AwayEnemyFollowC() : FollowCState(AwayEnemy) {}

    float awaySpeed = 0;  // along its facing: backwards when negative

  protected:
    void OnStep() override;
};

// Flies past its target, and turns.
class MoveToAnotherSideFollowC : public FollowCState {
  public:
    MoveToAnotherSideFollowC() : FollowCState(MoveToAnotherSide) {}

    float moveSpeed = 0;
    float disZ = 0;

  protected:
    void OnBegin() override;
    void OnStep() override;
};

class MoveToPlayerFollowC : public FollowCState {
  public:
    MoveToPlayerFollowC() : FollowCState(MoveToPlayer) {}

    float moveSpeed = 0;
    bool isToLeft = false;
    double thinkTm = 0;  // when it looks again where the hero is

  protected:
    void OnBegin() override;
    void OnStep() override;
};

class RotateFollowC : public FollowCState {
  public:
    RotateFollowC() : FollowCState(Rotate) {}
    void OnLeave() override;

    double endRotateTm = 0;
    Vector3 endAngle;

  protected:
    void OnBegin() override;
    void OnStep() override;
};

class HurtFollowC : public FollowCState {
  public:
    HurtFollowC() : FollowCState(Hurt, Stand) {}
};

class SpecialHurtFollowC : public FollowCState {
  public:
    SpecialHurtFollowC() : FollowCState(SpecialHurt, Stand) {}
};

class SpecialStandFollowC : public FollowCState {
  public:
    SpecialStandFollowC() : FollowCState(SpecialStand, Follow) {}
};

class DeadFollowC : public FollowCState {
  public:
    DeadFollowC() : FollowCState(Dead) {}

  protected:
    void OnClipEnd() override;
};

// In the plane stage: gathers itself, and shoots forward.
class AccelerateReadyFollowC : public FollowCState {
  public:
    AccelerateReadyFollowC() : FollowCState(AccelerateReady) {}

    float moveSpeed = 0;  // brings it to the stage's mark by the end of the clip

  protected:
    void OnBegin() override;
    void OnStep() override;
    void OnClipEnd() override;
};
