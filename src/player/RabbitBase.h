// A member of the summoned squad. It comes to its slot beside the hero, goes for whoever is near
// along the run, charges a special attack by fighting, and dies as the hero's guard: enemies take
// the nearest of them all. What it does in each state stands in RabbitStates.h, what sets a kind
// apart in RabbitKinds.h.
#pragma once

#include "combat/AnimaPointEffect.h"
#include "combat/Biont.h"
#include "engine/animation/Tween.h"
#include "player/RabbitMgr.h"

class RabbitBase : public Biont {
  public:
    // The number is the animator's "StateI".
    enum class StateEnum {
        None = 0,
        Come = 1,
        Show = 2,
        Idle = 3,
        IdleSpecial = 4,
        Move = 5,
        Back = 7,
        Attack = 8,
        SpecialAttack = 9,
        Death = 10,
        Win = 11,
        Fly = 12,
        Hurt = 13,
        Stun = 14,
        AttackEnd = 15,
        DeadMid = 16,
        DeadEnd = 17,
        WinPre = 18,
    };

    virtual void SetInit();  // for a new life
    void SetState(StateEnum stateEnum);
    virtual void SetAnimParam(StateEnum stateEnum);
    bool IsLookRight();  // towards +z
    void SetRotation(bool IsRight);

    // Its slot.
    virtual void GetBornPos();
    void TakeSlot(const Ref<RabbitBornTra>& slot);
    float GapToSlot() const;
    bool IsAtSlotHeight() const;
    virtual void SetDirectBorn() { tempDirectBorn = true; }  // it is shown on its slot next time
    void DirectShow();                                       // comes in again
    void SetOnPlane(bool isOn);                              // a platform carries the hero

    // Walks one frame towards a slot or a target. With none it stands.
    virtual void DoMove(const Ref<Object>& tar);
    virtual void StopMove();
    void Stand();  // in the middle of a walk

    virtual void FindAttackTarget();
    // Whether it has somebody to fight. Who stands close behind its back makes it stop for a
    // moment.
    bool EnterAttackState();
    virtual void SpecialAttack();  // once it is charged
    int GetDamage() override;      // of one hit, and what a medic heals
    void AddAnger() { ++attackTimes; }
    // For a kind that wants a bar or words of its own.
    virtual void SetHpInit() {}
    virtual void playtalkAudio() {}
    Vector3 GetShootTarPos() override { return bodyCenterV3; }

    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    virtual bool AddHp(int add, const Ref<Object>& effect);       // true when HP rose
    virtual void Dead();                                          // back to the squad
    virtual void SetFly(const Ref<Object>& target, float speed);  // something sucks it in
    void SetFlyOver();                                            // and lets it go again

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    // Of the kind.
    int id = 0;
    Ref<Object> MyTFBody;       // mirrored when it turns
    bool isSky = false;         // flying members are targets of few enemies
    bool isDirectShow = false;  // appears with an effect beside the hero instead of walking in
    Ref<Object> bornEffect;
    float enterPosZ = 0;  // from its slot, where it begins to walk in
    float moveSpeed = 0, backMoveSpeed = 0;
    float distanceWithHero = 0;  // from its slot, when it begins to follow
    float maxDisFormPlayer = 0;  // from its slot, when it lets go of a target
    float canAttackDis = 0, foundMonsterDis = 0;
    float perShootTime = 0, shootDuration = 0;  // seconds between attacks, and of one
    Ref<Object> normalAttack;                   // the weapon
    ::SpecialAttack specialAttack;
    List<Ref<Object>> shootpoint;              // the first is turned to the target
    float sheepAddHp = 0, sheepAddAttack = 0;  // the hero's share when it is the driver's own kind
    float BloodBarHeight = 0, HpWarningNum = 0.2f;
    float showHpTime = 0;  // after a hit
    List<Ref<Object>> redBody, flyNeedHide, showNeedHide;
    Ref<Object> deadEffect;
    Ref<AudioClip> deadAudioClip, greatHurtAudio;
    float hurtAcCD = 0;

    // Of this life.
    StateEnum curStateType = StateEnum::None;
    bool isStandBy = false;  // still on its way in
    bool isFly = false;
    RabbitNumRate rateData;
    int level = 1;
    Live<Biont> curAttackEnemy;
    int attackTimes = 0, ShootNumToMissile = 0;
    float curMoveSpeed = 0, shootTm = 0;
    Vector3 shootTargetPos;
    Ref<RabbitBornTra> rabbitBorn;
    Ref<Object> moveTar;  // the slot's place
    Tween moveTween;      // of a dead line, which also says where to look
    Quaternion lookQua;
    float flySpeed = 0;
    Ref<Object> flyTarget;

  protected:
    // Sky enemies come first for those who can reach them.
    virtual bool MayAttackFlying() const { return true; }
    void FindOnRoad();  // enemies on the ground, then cages
    void EnterState(StateEnum stateEnum);

  private:
    void PlaceAtSlot(float aside);
    void JoinHero();
    bool IsAtDoor(float way) const;  // that it may not pass
    void TakeHpBar();
    void ShowHpBar(bool shown);
    void CryOut();

    Ref<Object> MyHPTF;
    float mShowHpTm = 0;
    bool isCanPlayHurtAC = true;
    bool tempDirectBorn = false;
    Vector3 capsuleColliderCenterV3;
};
