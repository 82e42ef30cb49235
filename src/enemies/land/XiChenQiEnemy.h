// The vacuum wolf. It hovers above the road and takes turns: a blast that hurts whoever stays in
// it, and, when the squad is there, a pull that swallows one member. Nothing hurts it while it
// pulls.
#pragma once

#include "combat/EnemyStates.h"
#include "combat/SkyEnemy.h"

class RabbitBase;

class XiChenQiEnemy : public SkyEnemy {
  public:
    Ref<RabbitBase> GetTargetRabbit() const;  // the nearest whom nobody pulls
    bool TakeTargetRabbit();                  // false when there is none
    void ReleaseRabbit();
    void MoveUp(float way);  // with its shadow
    float Height() const;    // above the hero

    void SubOnEnable() override;
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    bool GetIsCanUpdate() override { return curStateType == StateEnum::Attack; }
    void GetAttackI() override;
    void SubDisable() override;

    static constexpr int suction = 1;  // among its attacks; the blast is 0

    float dieDownSpeed = 0;
    Ref<Object> XiRabbitEffect;  // carries the pull, an XiRabbit
    Ref<AudioClip> enterAC;
    Live<RabbitBase> rabbitTarget;

  private:
    void Howl();  // as it comes in; one of them at a time
    void FallSilent();

    bool isHowling = false;
};

// On the effect of the pull: it makes the member fly into the machine.
class XiRabbit : public Component {
  public:
    void OnShow() override;

    Ref<XiChenQiEnemy> enemy;
    float speed = 0;
    Ref<Object> target;
    Ref<AudioClip> xiRabbitAC;
};

// The place that the blast sweeps. Its first hit comes a moment after the victim; then it goes on.
class XiChenQiAttack1 : public Component {
  public:
    void OnShow() override;
    void OnTriggerEnter(Object& other) override;
    void OnTriggerStay(Object& other) override;
    void OnTriggerExit(Object& other) override;

    Ref<AudioClip> bornAudioClip;
    int baseDamage = 0, addDamage = 0, curDamage = 0;
    float delayHurt = 0.1f;
    float hurtInterval = 0;
    HurtType hurtType = HurtType::NON;  // of the first hit

  private:
    void Hurt(Biont& victim, HurtType type) const;
    float hurtTime = 0;  // one count for all who are inside
};

class XiChenQIEnemyIdle : public StateOf<XiChenQiEnemy> {
  public:
    XiChenQIEnemyIdle() : StateOf(Idle) {}
    void OnStep() override;
};

// The blast; with a single clip for it, the pull too.
class XiChenQiEnemyAttack1 : public StateOf<XiChenQiEnemy, EnemyAttackNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;
};

// The pull has three clips: it opens, goes on until the member is swallowed, and closes.
class XiChenQiEnemyAttack2 : public StateOf<XiChenQiEnemy> {
  public:
    XiChenQiEnemyAttack2() : StateOf(Attack) {}
    void OnEnter() override;

  protected:
    void StopPull();
    Ref<NormalSkill> attack;
};

class XiChenQiEnemyAttack2Start : public XiChenQiEnemyAttack2 {
  public:
    void OnEnter() override;
    void OnStep() override;
};

class XiChenQiEnemyAttack2Loop : public XiChenQiEnemyAttack2 {
  public:
    void OnEnter() override;
    void OnStep() override;

    float maxTime = 5;

  private:
    double timeOut = 0;
};

class XiChenQiEnemyAttack2End : public XiChenQiEnemyAttack2 {
  public:
    XiChenQiEnemyAttack2End() { next = Provocation; }
    void OnLeave() override;
};

// Knocked down it falls, lies dazed, and rises again.
class XiChenQiEnemyDown : public StateOf<XiChenQiEnemy> {
  public:
    XiChenQiEnemyDown() : StateOf(Down) {}
    void OnStep() override;

    float fallDownSpeed = 0;
};

class XiChenQiYunOnGround : public EnemyState {
  public:
    XiChenQiYunOnGround() : EnemyState(YunOnGround, Up) {}
};

class XiChenQiEnemyUp : public StateOf<XiChenQiEnemy> {
  public:
    XiChenQiEnemyUp() : StateOf(Up) {}
    void OnStep() override;

    float upSpeed = 0;
};

class XiChenQiEnemyDead : public StateOf<XiChenQiEnemy, EnemyDeadNormal> {
  public:
    void OnStep() override;
    void OnClipEnd() override {}  // on the ground
};
