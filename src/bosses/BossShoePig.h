// The shoe pig: a giant shoe on a car, with a gun in front and three pigs on board. It fires the
// gun, lets out gas, and throws garbage, always in this order. The crew shows what comes next, and
// tells the boss when to begin (ThreePigMgr). A hard hit breaks the attack off. When it is beaten,
// the crew carries the shoe away.
#pragma once

#include "bosses/LandBoss.h"

class ThreePigMgr;

class BossShoePig : public LandBoss {
  public:
    // One run of a special attack. The crew begins the first one, and the boss repeats it.
    void SetSpecialAttack1() { StartSpecial(1); }
    void SetSpecialAttack2() { StartSpecial(2); }
    void SetSpecialAttack2Times();  // draws how often it comes in this round
    void EndAttack();               // the attack object has done its part
    void BreakOff();                // by a hard hit
    void NextAfterHurt();

    void SetOverDead();  // once it has burst
    void SetOverEscape();

    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    void SubOnEnable() override;
    void SetComeState() override { ComeInWith("Walk", StateEnum::Walk); }
    void SubUpdate() override;
    void setDead() override;
    Sequence StartDead() override;
    void GetAttackI() override {}  // the crew's clips lead from one attack to the next
    int HpOfOneBar() const override;

    Ref<Animator> carAni, gunAni;
    List<Ref<Object>> RedBodyTF;                       // shown by each hit of an ordinary shot
    int specialAttack1Time = 1;                        // runs in a round
    int specialAttack2Min = 1, specialAttack2Max = 2;  // the greater one excluded
    float specialAttack1Interval = 0, specialAttack2Interval = 0;  // seconds between two runs
    float provocationDelay = 0;                                    // before the first taunt
    float escapeSpeed = 0;                                         // along its own axis
    Ref<Object> deadEffect, telescopeObj, matongsaiObj;            // the last two while it comes
    Ref<AudioClip> escapeAudio, roleAC;
    float beTryRateHp = 0.9f;   // of its HP: there the robot car is offered, too
    float beSkillTeach = 0.3f;  // of its HP: in the first level the player learns about skills

    Ref<ThreePigMgr> threePigMgr;
    int mSpecialAttack1Time = 0, mSpecialAttack2Time = 0, speciaAttack2Time = 0;

  private:
    void StartSpecial(int attack);
    Running repeat;
};

// Drives in, and holds the camera where it stops.
class WalkBossShoePig : public StateOf<BossShoePig> {
  public:
    WalkBossShoePig() : StateOf(Walk) {}
    void OnEnter() override;
    void OnStep() override;

    float telescopeShowTM = 0, telescopeCloseTM = 0;  // seconds
    float bossEndPosOfView = 0.5f;                    // ahead of the hero, as a share of the view
    float cameraMoveDelay = 0, cameraDeep = 0, camereHeight = 0, cameraWide = 0;

  protected:
    void OnClipEnd() override {}

  private:
    void Stop();

    double endWalkTm = 0;
    float curTM = 0;
    bool beShowTelescope = false;
};

class ProvocationBossShoePig : public StateOf<BossShoePig> {
  public:
    ProvocationBossShoePig() : StateOf(Provocation) {}

  protected:
    void OnClipEnd() override;
};

class AttackBossShoePig : public StateOf<BossShoePig, EnemyAttackNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;
};

// A mark on a state of its graph, by which nothing happens.
class PigShoeAni : public StateBehaviour {};

class HurtBossShoePig : public StateOf<BossShoePig> {
  public:
    HurtBossShoePig() : StateOf(Hurt) {}
    void OnEnter() override;

  protected:
    void OnClipEnd() override { Own().NextAfterHurt(); }
};

class DeadBossShoePig : public StateOf<BossShoePig> {
  public:
    DeadBossShoePig() : StateOf(Dead) {}

  protected:
    void OnClipEnd() override { Own().SetOverDead(); }
};
