// The shield wolf. Behind its shield it comes on in short bursts, and nothing but the red flash
// touches it: every hit wears the shield down. When that breaks the wolf is startled, lashes out at
// whoever stands near, and then fights on with all its strength.
#pragma once

#include "combat/EnemyStates.h"

class Monster_Shield : public Enemy {
  public:
    void LoseShield();          // fights on without it
    void TellAnimator() const;  // which walk and which guard to show
    void UpdateExpression();    // without its shield it steams with anger as it attacks
    void BreakShield();         // its pieces fly
    void SetHp();               // all that its attributes give it

    void SubOnEnable() override;
    void SetComeState() override;
    void SubUpdate() override { UpdateExpression(); }
    bool IsCanReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                            float debuffTm) override;
    void SetHurtTypeBuff(HurtType hurtType, Vector3 force, float debuffTm) override;
    void GetAttackI() override;
    bool GetIsCanBeAdsorption(Ref<Tornado> newTornado) override;
    bool CreateBubble() override;
    Vector3 GetShootTarPos() override;

    Ref<Object> shootShieldTarPos;  // where shots aim while the shield holds
    int ShieldHp = 0, ShieldAddHpWithLV = 0;
    Ref<Object> moveAttackEffect;
    Ref<Object> ShieldObj, BreadObj;  // BreadObj: whatever else it loses with the shield
    Ref<AnimatorEvent> shieldBreakEffect;
    Ref<Object> doubtEffect, angryEffect;
    bool beShieldIng = false;
    int curShieldHp = 0;
};

class WalkShield : public StateOf<Monster_Shield> {
  public:
    WalkShield() : StateOf(Walk) {}
    void OnEnter() override;
    void OnStep() override;

    float moveTm = 0;  // seconds of a burst behind the shield
    float moveSpeedWithShield = 0;

  private:
    double moveStopTm = 0;
};

class IdleShield : public StateOf<Monster_Shield> {
  public:
    IdleShield() : StateOf(Idle) {}
    void OnEnter() override;
    void OnStep() override;

    float stopTm = 0;  // seconds between two bursts

  private:
    double startTm = 0;
};

class ShieldBreakShield : public StateOf<Monster_Shield> {
  public:
    ShieldBreakShield() : StateOf(ShieldBreak, ShieldDoublt) {}
    void OnEnter() override;
    void OnStep() override;
};

class ShieldDoubltShield : public StateOf<Monster_Shield> {
  public:
    ShieldDoubltShield() : StateOf(ShieldDoublt) {}
    void OnEnter() override;
    void OnClipEnd() override;
};

class MoveAttackShield : public StateOf<Monster_Shield> {
  public:
    MoveAttackShield() : StateOf(MoveAttack) {}
    void OnEnter() override;
    void OnStep() override;
    void OnClipEnd() override;
    void OnLeave() override;

    int moveAttackSpeed = 0;
    HurtType moveAttackHurtType = HurtType::NON;
};
