// The bouncing bomb with a face. It hops up to the hero, and then has four attacks in a fixed
// order; before the last, a charge along the road, it marks its way. It laughs after two of them.
#pragma once

#include "bosses/WalkingBoss.h"

class Boss_qiu : public WalkingBoss {
  public:
    static constexpr int charge = 3;  // its attack

    void ShowAttackGunYuJing();  // the marked way of the charge
    void HideAttackGunYuJing();
    void ShowZhuangjiEffect();  // between it and the hero whom it rams
    void HideZhuangjiEffect();
    void HideCharge();   // all that it shows, wherever it was broken off
    void ShadowCheck();  // on the ground below it
    void Land();         // ahead of the hero: the fight begins
    bool IsCharging() const;
    void Ram(Biont& victim) const;

    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    void SubOnEnable() override;
    void SetComeState() override;
    void SubDisable() override;
    void SubUpdate() override;
    void SetHurtTypeBuff(HurtType hurtType, Vector3 force, float debuffTm) override;
    void GetAttackI() override;
    bool GetIsCanBeAdsorption(Ref<Tornado> tornado) override;
    void setDead() override;

    float attack1LastTime = 0;  // the first attack holds it at least so long
    // Where it lands: above the hero, and how far ahead as a share of the view.
    float modelPositionY = 1, modelPosotionZScale = 1;
    Vector3 modelEulerAngles;
    // A hop of its entrance, and the leap at its end.
    float jumpHeight = 0, jumpTime = 0, downTime = 0, moveDis = 0, lastJumpHeight = 0;
    // The charge.
    float attackDownTime = 0, attackUpTime = 0;
    float attackMoveSpeed = 0, attackMoveDis = 0, attackBackSpeed = 0;
    float attackGunDamage = 0, attackGunDamageAddWithLevel = 0;
    HurtType attackGunHurtType = HurtType::NON;
    Ref<Object> attackGunYuJing, zhuangjiEffect;
    float zhuangjiEffectHeight = 5;
    Ref<Object> gunForwardEffect, gunBackEffect;

    Vector3 modelStayPosition;  // its own place
    float attack1LastTimeTimer = 0;
    int jumpTimes = 0;         // hops that are left
    bool isHitPlayer = false;  // the hero is within reach of its horn

  private:
    Live<Object> YuJing, zhuangji;
    int burn = 0;
};

// The part of the ball that rams.
class Boss_qiu_hitPlayerCheck : public Component {
  public:
    void OnFirstFrame() override { qiu = object.GetInParents<Boss_qiu>(); }
    void OnTriggerEnter(Object& other) override;
    void OnTriggerExit(Object& other) override;

    Ref<Boss_qiu> qiu;
};

class BallState : public StateOf<Boss_qiu> {
  public:
    using StateOf::StateOf;

  protected:
    void Travel(Vector3 speed);  // a second, along its own axes
};

class Boss_qiu_jump_start : public BallState {
  public:
    Boss_qiu_jump_start() : BallState(Enter) {}
    void OnEnter() override;
    void OnStep() override;

  protected:
    void OnClipEnd() override;

  private:
    float jumpSpeed = 0, moveSpeed = 0;
};

class Boss_qiu_jump : public BallState {
  public:
    Boss_qiu_jump() : BallState(Enter) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    double jumpEndTime = 0, downEndTime = 0;
    float jumpSpeed = 0, downSpeed = 0, moveSpeed = 0;
};

class Boss_qiu_jump_end : public BallState {
  public:
    Boss_qiu_jump_end() : BallState(Enter) {}
    void OnEnter() override;

    Ref<AudioClip> tanTiaoAC;

  protected:
    void OnClipEnd() override;

  private:
    bool jumpTimeChanged = false;
};

class Boss_qiu_ShowStart : public BallState {
  public:
    Boss_qiu_ShowStart() : BallState(Enter) {}
    void OnStep() override;
};

// Comes down again, and roars.
class Boss_qiu_show : public BallState {
  public:
    Boss_qiu_show() : BallState(Enter) {}
    void OnEnter() override;
    void OnStep() override;

    Ref<AudioClip> houAC;
    float houTime = 0;

  protected:
    void OnClipEnd() override;

  private:
    float downSpeed = 0;
    bool isPlayingHouAC = false;
};

class Boss_qiu_Idle : public BallState {
  public:
    Boss_qiu_Idle() : BallState(Idle) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    bool FlyHome();  // true once it is there

    bool toAttack3 = false, hasShowYuJing = false;
};

class Boss_qiu_Jingbao : public EnemyState {
  public:
    Boss_qiu_Jingbao() : EnemyState(JingBao, Attack) {}
};

class Boss_qiu_Attack : public StateOf<Boss_qiu, EnemyAttackNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;
};

class Boss_qiu_laugh : public EnemyState {
  public:
    Boss_qiu_laugh() : EnemyState(Laugh, Idle) {}
    void OnEnter() override;
    void OnStep() override;

    Ref<AudioClip> laughAC;
    float laughTime = 0;

  private:
    bool isPlayingLaugh = false;
};

class Boss_qiu_Dizzy : public EnemyState {
  public:
    Boss_qiu_Dizzy() : EnemyState(Dizzy, Idle) {}
};

// Down to the road.
class Boss_qiu_moveAttackStart : public BallState {
  public:
    Boss_qiu_moveAttackStart() : BallState(Attack) {}
    void OnEnter() override;
    void OnStep() override;
    void OnLeave() override;

  private:
    double downEndTime = 0;
    float downSpeed = 0;
    Ref<NormalSkill> skill;
};

class Boss_qiu_moveAttackGO : public BallState {
  public:
    Boss_qiu_moveAttackGO() : BallState(Attack) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    void EndRun();

    bool toBack = false;
    double moveEndTime = 0;
};

class Boss_qiu_moveAttackBack : public BallState {
  public:
    Boss_qiu_moveAttackBack() : BallState(Attack) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    bool toEnd = false;
    double backEndTime = 0;
};

// Up to its own place.
class Boss_qiu_moveAttackEnd : public BallState {
  public:
    Boss_qiu_moveAttackEnd() : BallState(Attack) {}
    void OnEnter() override;
    void OnStep() override;

  private:
    double upTimeEnd = 0;
    Vector3 dir;
};
