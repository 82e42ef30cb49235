// What squad members do in each state of their animator: walk, attack, idle, die and win. Graphs
// name these classes below their states.
#pragma once

#include "engine/animation/OwnState.h"
#include "player/RabbitBase.h"

class RabbitState : public OwnState<RabbitBase, RabbitBase::StateEnum::None> {
  public:
    using enum RabbitBase::StateEnum;
    using OwnState::OwnState;

  protected:
    // Too far from its slot, or out of the picture, to whose edge the slots reach.
    bool IsOutOfRange() const;
    bool HasLivingTarget() const;
    void HideWeapon() const;  // unless it goes on attacking
};

// For the states of one kind, which use its own fields.
template <class Kind, class Base = RabbitState>
class RabbitStateOf : public Base {
  public:
    using Base::Base;

  protected:
    Kind& Own() const { return static_cast<Kind&>(*this->target); }
};

// It runs in from where it was placed.
class ComeRabbit : public RabbitState {
  public:
    ComeRabbit() : RabbitState(Come) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    double endMoveTm = 0;
};

class ShowRabbit : public RabbitState {
  public:
    ShowRabbit() : RabbitState(Show) {}
    void OnEnter() override;
    void OnClipEnd() override;
};

// Keeps to its slot, and goes for a target that is near enough to it.
class MoveRabbit : public RabbitState {
  public:
    MoveRabbit() : RabbitState(Move) {}
    void OnEnter() override;
    void OnStep() override;

    float specialIdleCd = 6;  // standing time before it grows restless

  protected:
    virtual bool CheckAttack();  // true when that is all for this frame
    bool Approach(const Ref<Biont>& enemy);
    void KeepToSlot();

    float specialIdleTm = 0;
};

class IdleRabbit : public RabbitState {
  public:
    IdleRabbit() : RabbitState(Idle, Move) {}
};

class SpecialIdleRabbit : public RabbitState {
  public:
    SpecialIdleRabbit() : RabbitState(IdleSpecial, Move) {}
    void OnStep() override;
};

// Turns to its target and fires for a while.
class AttackRabbit : public RabbitState {
  public:
    AttackRabbit() : RabbitState(Attack) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override { HideWeapon(); }

  protected:
    // For what ends every attack. Who has come too far begins his way back at once.
    bool BreakOff(const Ref<Object>& wayBack);
    void Aim();
};

class SpecialAttackRabbit : public RabbitState {
  public:
    SpecialAttackRabbit() : RabbitState(SpecialAttack, Move) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;
};

class FlyRabbit : public RabbitState {
  public:
    FlyRabbit() : RabbitState(Fly) {}
    void OnStep() override;
};

class DeadRabbit : public RabbitState {
  public:
    DeadRabbit() : RabbitState(Death) {}
    explicit DeadRabbit(RabbitBase::StateEnum state) : RabbitState(state) {}
    void OnClipEnd() override { target->Dead(); }
};

class WinPreRabbit : public RabbitState {
  public:
    WinPreRabbit() : RabbitState(WinPre, Win) {}
};
