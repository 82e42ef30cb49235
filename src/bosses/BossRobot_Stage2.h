// The robot torn open: a seat is free in its chest. When it falls, its driver loses it to a second
// villain's temper. Who owns such a robot has won the level; all others' drivers jump onto the
// seat, ride it into the sky, and may keep it.
#pragma once

#include "bosses/BossRobot.h"

class BossBrk;
class BossSelv;

class BossRobot_Stage2 : public BossRobot {
  public:
    void SetRush();            // the hero's driver has taken the seat
    void CallSecondVillain();  // for the clip in which its own driver climbs down

    void SubOnEnable() override;
    void SetComeState() override;
    void SubDisable() override;
    void setDead() override;
    bool EndsLevel() const override { return true; }  // of whatever room its first stage came from
    void OnFrame() override;

    Ref<BossBrk> bossBrk;
    Ref<BossSelv> bossSelv;
    Ref<Object> rushCamera;     // films the jump
    Ref<Object> ZUBPos;         // the seat
    Ref<Object> speicalCamera;  // shown while it falls
    Ref<Object> laughEffect;
    float showLaughEffectTime = 0.5f;                 // of the laugh's clip
    float delayPushJump = 0.5f, jumpPushTime = 0.5f;  // seconds
    float jumpPushHieght = 30;
    Vector3 jumpPosOffestV3, jumpAngleOffestV3;  // of the model, in the jump
    Ref<AudioClip> successAC;

  private:
    friend class DeadBossRobotStage2;
    void Fall();
    void HandOver();  // its own driver is gone
    void Offer();

    bool isOwned = false;  // as it fell
    Vector3 initRushCamera;
};

class EnterBossRobotStage2 : public StateOf<BossRobot_Stage2, BossEnter> {
  protected:
    void OnClipEnd() override;
};

class AttackBossRobotStage2 : public AttackBossRobot {
  public:
    void OnEnter() override;
};

class LaughBossRobotState2 : public StateOf<BossRobot_Stage2> {
  public:
    LaughBossRobotState2() : StateOf(ComeIdle, Idle) {}
    void OnEnter() override;
    void OnStep() override;

    Ref<AudioClip> laughAC;
};

// The last blow throws it back.
class DeadBackBossRobotStage2 : public EnemyState {
  public:
    DeadBackBossRobotStage2() : EnemyState(Dead) {}
    void OnStep() override;

    float backSpeed = 24;  // units a second

  protected:
    void OnClipEnd() override;
};

// It lies there until its driver is gone.
class DeadBossRobotStage2 : public StateOf<BossRobot_Stage2> {
  public:
    DeadBossRobotStage2() : StateOf(Dead) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    bool isAlreadyDead = false, getOutOf = false;
};
