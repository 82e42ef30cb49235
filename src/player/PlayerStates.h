// What the hero does in each state of its animator: they watch the clip, switch effects and
// controls, and ask for the next state. All act on the current hero, and only while it is still in
// the state that they serve.
#pragma once

#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"
#include "player/Player.h"

class PlayerState : public StateBehaviour {
  public:
    explicit PlayerState(Player::StateEnum state) : state(state) {}
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  protected:
    // For those that simply go on when the clip has played.
    virtual void OnClipEnd(Player& /*hero*/) {}
    static Ref<Player> Hero();
    Ref<Player> HeroInState() const;  // none while it is in another state than this one's

    const Player::StateEnum state;
};

class MovePlayer : public PlayerState {
  public:
    MovePlayer() : PlayerState(Player::StateEnum::Move) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    float specialIdleCD = 5;  // standing time before it grows restless
    float curSpecialIdleTm = 0;
};

class AttackPlayer : public PlayerState {
  public:
    AttackPlayer() : PlayerState(Player::StateEnum::Attack) {}
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class SpecialHurtPlayer : public PlayerState {
  public:
    SpecialHurtPlayer() : PlayerState(Player::StateEnum::SpecialHurt) {}

  protected:
    void OnClipEnd(Player& hero) override;
};

class HardHurtPlayer : public PlayerState {
  public:
    HardHurtPlayer() : PlayerState(Player::StateEnum::HardHurt) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    List<Ref<AudioClip>> hardHurtAudio;
    float hurtAcCD = 0;

  protected:
    void OnClipEnd(Player& hero) override;
};

class StunPlayer : public PlayerState {
  public:
    StunPlayer() : PlayerState(Player::StateEnum::Stun) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class SpecialAttackPlayer : public PlayerState {
  public:
    SpecialAttackPlayer() : PlayerState(Player::StateEnum::SpecialAttack) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class SkillPlayer : public PlayerState {
  public:
    SkillPlayer() : PlayerState(Player::StateEnum::Skill) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    Ref<Object> curSkill;

  protected:
    explicit SkillPlayer(Player::StateEnum state) : PlayerState(state) {}
    void OnClipEnd(Player& hero) override;
};

class SkillEndPlayer : public PlayerState {
  public:
    SkillEndPlayer() : PlayerState(Player::StateEnum::SkillEnd) {}
    void OnLeave(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class SpecialIdlePlayer : public PlayerState {
  public:
    SpecialIdlePlayer() : PlayerState(Player::StateEnum::SpecialIdle) {}
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
};

class SummonPlayer : public PlayerState {
  public:
    SummonPlayer() : PlayerState(Player::StateEnum::Summon) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  protected:
    void OnClipEnd(Player& hero) override;
};

// The hero shows itself before it drives in.
class ShowTankComePlayer : public PlayerState {
  public:
    ShowTankComePlayer() : PlayerState(Player::StateEnum::ShowTankCome) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class ShowDialoguePlayer : public PlayerState {
  public:
    ShowDialoguePlayer() : PlayerState(Player::StateEnum::ShowDialogue) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    Vector3 DialogueDis;  // of the speech bubble, from the hero's body
};

class BoardStartPlayer : public PlayerState {
  public:
    BoardStartPlayer() : PlayerState(Player::StateEnum::Board) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    Ref<class Vehicle> target;

  protected:
    void OnClipEnd(Player& hero) override;
};

class BoardEndPlayer : public PlayerState {
  public:
    BoardEndPlayer() : PlayerState(Player::StateEnum::BoardEnd) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class BoardShowPlayer : public PlayerState {
  public:
    BoardShowPlayer() : PlayerState(Player::StateEnum::BoardShow) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class JumpOffPlayer : public PlayerState {
  public:
    JumpOffPlayer() : PlayerState(Player::StateEnum::JumpOff) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    Ref<Player> target;
};

class FlyAwayPlayer : public PlayerState {
  public:
    FlyAwayPlayer() : PlayerState(Player::StateEnum::FlyAway) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    float flyAwaySpeed = 20;
    float awaySpeed = 0;
};

class DeadPlayer : public PlayerState {
  public:
    DeadPlayer() : PlayerState(Player::StateEnum::Dead) {}
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

    bool isDead = false;

  protected:
    void OnClipEnd(Player& hero) override;
};

class WinPlayer : public PlayerState {
  public:
    WinPlayer() : PlayerState(Player::StateEnum::Win) {}

  protected:
    void OnClipEnd(Player& hero) override;
};
