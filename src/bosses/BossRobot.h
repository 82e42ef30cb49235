// The robot that the king has had built, a tower with a villain on its shoulders. It falls in two
// stages; this is what both have in common: its first attack is one clip that repeats, and it wears
// other colours when the player has taken its like already.
#pragma once

#include "bosses/LandBoss.h"

class SetChangeMaterial;

class BossRobot : public LandBoss {
  public:
    static bool BeHasXJJJ();  // the player owns the vehicle that this robot becomes

    void SubOnEnable() override;
    void OnBeaten() override;
    void EndEntrance();  // the hero drives again; nothing hurts the robot until its first idle

    List<Ref<SetChangeMaterial>> setChangeMaterials;
};

class IdleBossRobot : public StateOf<BossRobot> {
  public:
    IdleBossRobot() : StateOf(Idle) {}
    void OnEnter() override;
    void OnStep() override;
};

// Draws back for the attack: a sign to get away.
class AttackPreBossRobotStage : public EnemyState {
  public:
    AttackPreBossRobotStage() : EnemyState(Attack) {}
    void OnEnter() override;
    void OnStep() override;

    float delayTime = 1;  // of the clip
    Ref<AudioClip> drawBackAC;
};

// The last attack tires it: its driver taunts the hero meanwhile, who may strike back.
class AttackBossRobot : public StateOf<BossRobot, BossAttack> {
  public:
    void OnStep() override;

  private:
    bool IsOver() const;
};

// The armoured robot. After each blow at those near it comes one of its other attacks in turn.
class BossRobot_Stage1 : public BossRobot {
  public:
    int NextAttack() const override;
    void GetAttackI() override;

    void SubOnEnable() override;
    void SetComeState() override;
    void OnBeaten() override;
    void setDead() override;
    bool EndsLevel() const override { return !nextStageTF && BossRobot::EndsLevel(); }
    Sequence StartDead() override;  // the next stage rises from the wreck

    Ref<Object> nextStageTF;
    Ref<Object> deadCamera;      // an effect before the camera at the last hit
    int specialAttackIndex = 1;  // the last one used
};

class EnterBossRobotStage1 : public StateOf<BossRobot_Stage1, BossWalkToFight> {
  public:
    EnterBossRobotStage1() : StateOf(Enter) {}
    void OnEnter() override;

    Ref<AudioClip> DurnoCome;

  protected:
    void BeginFight() override;
};
