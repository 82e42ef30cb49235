// The wolf general. Chance picks his next move: a blow where he stands, a roar and a charge, or a
// laugh and a leap onto the place where the hero stood. From both he walks back to his own place.
#pragma once

#include "bosses/WalkingBoss.h"

class BOSS_qev : public WalkingBoss {
  public:
    void TakeOff();
    void Land();
    void StrikeGround() { SetActive(attack3, true); }

    void SubOnEnable() override;
    void GetAttackI() override { Enemy::GetAttackI(); }

    Ref<Object> attack3;  // the blast of his landing
    Vector3 stayPos;      // his own place
    Vector3 downTargetPos;
    bool isInSky = false;  // the hero drives on below
};

class EnterBOSS_qev : public StateOf<BOSS_qev, WalkingBossComes> {
  public:
    EnterBOSS_qev() { state = Enter; }

  protected:
    void OnArrived() override;
};

class IdleBOSS_qev : public EnemyState {
  public:
    IdleBOSS_qev() : EnemyState(Idle) {}
    void OnStep() override;
};

class AttackBoss_qev : public EnemyAttackNormal {
  public:
    void OnEnter() override;
    void OnStep() override;
};

class RoarBoss_qev : public BossRoar {
  public:
    RoarBoss_qev() { next = MoveToAttack; }
    void OnEnter() override;
};

// The charge.
class MoveToAttackBoss_qev : public EnemyState {
  public:
    MoveToAttackBoss_qev() : EnemyState(MoveToAttack) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;

    List<float> attackRs;  // from how far he strikes, by attack
    float moveSpeed = 20;
    Ref<AudioClip> walkAC;
};

class LaughBoss_qev : public EnemyState {
  public:
    LaughBoss_qev() : EnemyState(Laugh, Up) {}
    void OnEnter() override;

    Ref<AudioClip> laughAC;
};

// Leaps out of the picture, and marks the place where he will come down.
class UpBoss_qev : public StateOf<BOSS_qev> {
  public:
    UpBoss_qev() : StateOf(Up) {}
    void OnEnter() override;
    void OnStep() override;

    Vector3 moveTarget;  // the way up
    float moveSpeed = 0;
    Ref<Object> yuJing;  // the mark

  private:
    double endMoveTm = 0;
};

class DownBoss_qev : public StateOf<BOSS_qev> {
  public:
    DownBoss_qev() : StateOf(Down) {}
    void OnEnter() override;
    void OnStep() override;

    float waitTm = 0, downSpeed = 0;

  private:
    double endWaitTm = 0;
};

class LandUpBoss_qev : public StateOf<BOSS_qev> {
  public:
    LandUpBoss_qev() : StateOf(LandUp, Back) {}

  protected:
    void OnClipEnd() override;
};

class BackBoss_qev : public StateOf<BOSS_qev> {
  public:
    BackBoss_qev() : StateOf(Back) {}
    void OnStep() override;

    float backSpeed = 15;
};

class HurtBoss_qev : public StateOf<BOSS_qev, EnemyHurtNormal> {
  public:
    void OnClipEnd() override;
};
