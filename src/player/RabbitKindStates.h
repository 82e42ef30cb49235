// States in which a kind of squad member does something of its own.
#pragma once

#include "player/RabbitKinds.h"
#include "player/RabbitStates.h"

// The rocket gunner: its weapon is open for a part of each round of the clip.
class AttackJux : public RabbitStateOf<RabbitGix, AttackRabbit> {
  public:
    void OnEnter() override;
    void OnStep() override;
};

// The bomb runner: to its marker, whoever stands there by then.
class MoveVyk : public RabbitStateOf<RabbitPum, MoveRabbit> {
  public:
    void OnEnter() override;
    void OnStep() override;
};
class AttackVyk : public RabbitStateOf<RabbitPum> {
  public:
    AttackVyk() : RabbitStateOf(Attack) {}
    void OnEnter() override;
    void OnStep() override;
    void OnClipEnd() override { Own().DoAttackEnd(); }
};
class AttackEndVyk : public RabbitState {  // a dead line carries it off
  public:
    AttackEndVyk() : RabbitState(AttackEnd) {}
    void OnStep() override;
};

// The medic: heals every few seconds, with or without an enemy.
class MoveQom : public MoveRabbit {
  public:
    void OnEnter() override;
    void OnLeave() override { HideWeapon(); }

  protected:
    bool CheckAttack() override;
};
class AttackQom : public RabbitState {
  public:
    AttackQom() : RabbitState(Attack, Move) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override { HideWeapon(); }
};
class DeadQom : public RabbitStateOf<RabbitVob> {
  public:
    DeadQom() : RabbitStateOf(Death) {}
    void OnStep() override;
};

// The bomber on its balloon: keeps away, throws one bomb an attack, and falls in three stages.
class MoveRux : public RabbitStateOf<RabbitQox, MoveRabbit> {
  protected:
    bool CheckAttack() override;
};
class AttackRux : public RabbitStateOf<RabbitQox, AttackRabbit> {
  public:
    void OnEnter() override;
    void OnStep() override;

  private:
    void Throw(bool isThrown);
    bool isAttack = false;  // the bomb of this attack has left it
};
class DeadStartRux : public RabbitStateOf<RabbitQox> {
  public:
    DeadStartRux() : RabbitStateOf(Death, DeadMid) {}
    void OnEnter() override;
};
class DeadLoopRux : public RabbitStateOf<RabbitQox> {
  public:
    DeadLoopRux() : RabbitStateOf(DeadMid) {}
    void OnStep() override;
};
class DeadEndRux : public DeadRabbit {
  public:
    DeadEndRux() : DeadRabbit(DeadEnd) {}
};
