// What the hero does in each state of its animator: they watch the clip, switch effects and
// controls, and ask for the next state. All act on the current hero, and only while it is still in
// the state that they serve.
#pragma once

#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"
#include "player/Player.h"

// Common ground of the hero's states: each subclass passes its own Player::StateEnum value to the
// constructor and overrides just the hooks where it differs. The using enum line lets them write
// Move or Attack without a prefix.
class PlayerState : public StateBehaviour {
  public:
    using enum Player::StateEnum;
    explicit PlayerState(Player::StateEnum state) : state(state) {}
    // A subclass with its own OnUpdate replaces this one, so it has to call
    // PlayerState::OnUpdate() itself if it still wants what this does.
    void OnUpdate() override;

  protected:
    // The way out for a state that names no other: a subclass without its own OnClipEnd asks for
    // Move here.
    virtual void OnClipEnd(Player& hero) { hero.SetState(Move); }
    static Ref<Player> Hero();
    Ref<Player> HeroInState() const;  // none while it is in another state than this one's

    // Fixed at construction, so one object serves one state for good.
    const Player::StateEnum state;
};

class MovePlayer : public PlayerState {
  public:
    MovePlayer() : PlayerState(Move) {}
    void OnEnter() override;
    void OnUpdate() override;

    float specialIdleCD = 5;  // standing time before it grows restless
    // Set to 0 just when the object is built; entering the state again does not reset it unless a
    // hook does so.
    float curSpecialIdleTm = 0;
};

// Replaces the frame step but keeps the inherited OnClipEnd, which asks for Move.
class AttackPlayer : public PlayerState {
  public:
    AttackPlayer() : PlayerState(Attack) {}
    void OnUpdate() override;
};

// Adds nothing to PlayerState but its state value.
class SpecialHurtPlayer : public PlayerState {
  public:
    SpecialHurtPlayer() : PlayerState(SpecialHurt) {}
};

class HardHurtPlayer : public PlayerState {
  public:
    HardHurtPlayer() : PlayerState(HardHurt) {}
    void OnEnter() override;

    List<Ref<AudioClip>> hardHurtAudio;
    float hurtAcCD = 0;
};

class StunPlayer : public PlayerState {
  public:
    StunPlayer() : PlayerState(Stun) {}
    void OnEnter() override;
    void OnUpdate() override;
    void OnLeave() override;
};

class SpecialAttackPlayer : public PlayerState {
  public:
    SpecialAttackPlayer() : PlayerState(SpecialAttack) {}
    void OnEnter() override;
    void OnUpdate() override;
    void OnLeave() override;
};

class SkillPlayer : public PlayerState {
  public:
    SkillPlayer() : PlayerState(Skill) {}
    void OnEnter() override;
    void OnUpdate() override;
    void OnLeave() override;

    Ref<Object> curSkill;

  protected:
    // Lets a subclass run the skill hooks under another state value; the public constructor is
    // tied to Skill.
    explicit SkillPlayer(Player::StateEnum state) : PlayerState(state) {}
    void OnClipEnd(Player& hero) override;
};

// Derives from PlayerState and not from SkillPlayer, so it has no curSkill and inherits none of
// that class's hooks.
class SkillEndPlayer : public PlayerState {
  public:
    SkillEndPlayer() : PlayerState(SkillEnd) {}
    void OnLeave() override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class SpecialIdlePlayer : public PlayerState {
  public:
    SpecialIdlePlayer() : PlayerState(SpecialIdle) {}
    void OnUpdate() override;
};

class SummonPlayer : public PlayerState {
  public:
    SummonPlayer() : PlayerState(Summon) {}
};

// The hero shows itself before it drives in.
class ShowTankComePlayer : public PlayerState {
  public:
    ShowTankComePlayer() : PlayerState(ShowTankCome) {}
    void OnEnter() override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class ShowDialoguePlayer : public PlayerState {
  public:
    ShowDialoguePlayer() : PlayerState(ShowDialogue) {}
    void OnEnter() override;
    void OnUpdate() override;

    Vector3 DialogueDis;  // of the speech bubble, from the hero's body
};

class BoardStartPlayer : public PlayerState {
  public:
    BoardStartPlayer() : PlayerState(Board) {}
    void OnEnter() override;

    // The class keyword declares Vehicle on the spot, so this header needs no include for it.
    Ref<class Vehicle> target;

  protected:
    void OnClipEnd(Player& hero) override;
};

// A sibling of BoardStartPlayer, not a subclass: the target above is not a member here.
class BoardEndPlayer : public PlayerState {
  public:
    BoardEndPlayer() : PlayerState(BoardEnd) {}
    void OnEnter() override;

  protected:
    void OnClipEnd(Player& hero) override;
};

class BoardShowPlayer : public PlayerState {
  public:
    BoardShowPlayer() : PlayerState(BoardShow) {}

  protected:
    void OnClipEnd(Player& hero) override;
};

class JumpOffPlayer : public PlayerState {
  public:
    JumpOffPlayer() : PlayerState(JumpOff) {}
    void OnEnter() override;
    void OnUpdate() override;

    Ref<Player> target;
};

class FlyAwayPlayer : public PlayerState {
  public:
    FlyAwayPlayer() : PlayerState(FlyAway) {}
    void OnEnter() override;
    void OnUpdate() override;

    float flyAwaySpeed = 20;
    float awaySpeed = 0;
};

// The car's last moment as a car.
class TransformPlayer : public PlayerState {
  public:
    TransformPlayer() : PlayerState(Transform) {}

  protected:
    void OnClipEnd(Player& hero) override;
};

class DeadPlayer : public PlayerState {
  public:
    DeadPlayer() : PlayerState(Dead) {}
    void OnEnter() override;

    // It outlives the state: the initialiser does not run again when the same object is entered a
    // second time.
    bool isDead = false;

  protected:
    void OnClipEnd(Player& hero) override;
};

class WinPlayer : public PlayerState {
  public:
    WinPlayer() : PlayerState(Win) {}

  protected:
    void OnClipEnd(Player& hero) override;
};
