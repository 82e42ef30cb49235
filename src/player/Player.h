// The hero of a level: what the player steers, enemies attack, squad and pet follow and the camera
// tracks. Data::CurPlayer points to it. Nearly always it is a Vehicle with a seated Driver; a plain
// Player is a character on foot. Its states stand in PlayerStates.h, who may interrupt whom in
// PlayerStateTable.cpp.
#pragma once

#include "combat/AnimaPointEffect.h"
#include "combat/Biont.h"
#include "core/RoleType.h"
#include "engine/Sequence.h"

class AudioClip;
class Body;
class BossRobot_Stage2;
class BoxCollider;
class CarTransformRobotAni;
class Driver;
class ElevatorMove;
class RabbitBase;
enum class VehicleType;

struct MoveEvent {
    Vector3 distanceMoveV3;
    float moveTM = 0;  // seconds
};

class Player : public Biont {
  public:
    // The number is the animator's "StateI".
    enum class StateEnum {
        Move = 0,
        Attack = 1,
        SpecialHurt = 2,
        HardHurt = 3,
        Skill = 4,
        Stun = 5,
        SpecialAttack = 6,
        ShowTankCome = 7,
        FlyAway = 8,
        ShowDialogue = 9,
        Board = 10,
        BoardShow = 11,
        SpecialIdle = 12,
        Summon = 13,
        SkillPre = 14,
        SkillEnd = 15,
        Transform = 16,
        SpecialPose = 17,
        TransformCar = 18,
        Win = 19,
        JumpOff = 20,
        Dead = 21,
        BoardLoop = 22,
        BoardEnd = 23,
        IdleOnGround = 24,
    };

    // An effect or a move of the body in the wind-up of a skill.
    struct SkillData {
        float aniTM = 0;
        AnimaPointEffect aniObjEffect;
        MoveEvent moveEvent;
    };

    static constexpr const char* stateI_Str = "StateI";
    // A vehicle that was never repaired starts with this share of its HP.
    static constexpr float temporaryHpMutiple = 0.1f;

    // For triggers: the hero's own body, and not a shot of his.
    static bool IsHero(const Object& visitor);

    // Set-up; SetInit also brings a dead hero back.
    virtual void SetInit();
    virtual void SetInitAttribute();  // on foot what his driver has learnt
    void SetHpInit(bool force);
    void SetHpShown(bool shown);                // a skill is seen better without the bar
    void AddAttribute(float hp, float attack);  // the squad's bonus, once a level
    void AddAttribute();

    // The gate for all requests of a state, and the write behind it.
    virtual void SetState(StateEnum stateEnum);
    virtual void SetAnimParam(StateEnum stateEnum);
    void SetBoardI(int boardI);
    void SetWinState();

    // Controls: the HUD and the keyboard write the same inputs.
    static bool IsKeyHeld(bool toTheRight);  // one that steers
    void SetCheckKeyboard();
    void SetControlMove(bool isDown, bool isRight);
    void SetControlAttack(bool isDown);
    bool SetControlSkill(int i);  // true when the skill was asked for
    bool CanUseSkill() const;
    void SetControlSpecialAttack();
    void SetAddAnger();  // for one hit landed
    bool CheckCanMove();
    bool CheckFrontEnemy();
    bool IsTargetBeside() const;  // too near for a shot's flight

    // Hits, healing, death.
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    void SetDebuff(HurtType hurtType, float DebuffTm);
    void EndStun();
    void SetShieldBuff(float shieldBuffTime);
    virtual bool AddHp(int add, Ref<Object> effect);  // true when HP rose
    virtual void SetDead();
    void SetRevive();
    virtual void CarDead() {}

    bool IsLookRight() const;  // towards +z
    void SetRotation(bool IsRight);
    // By its own state, an enemy's grip, or whoever has a hold on the steering.
    bool IsDisControl() const;
    Ref<Object> driverObj() const { return mDriverObj; }
    int DriverI() const;  // who drives: the chosen one, or a guest
    void SetDriverObj(Ref<Object> seated);
    void SeatDriver(Ref<Object> seat);  // moves the one it has
    void GoOnFoot();                    // a driver who has left his seat is the hero from now on
    bool isOnPlane() const { return mIsOnPlane; }

    // Squad, coins, and what the HUD asks for.
    bool SummonRabbit(int rbId);
    void Summon(int mid);
    void Summon() { Summon(rabbitNeedSummonId); }
    void SetAttract(bool on);  // the coin magnet
    void SetAddCoin(int num);
    void SetTeach();
    void SetTryAudioClip();
    void SetWaitSheep(bool isActive);  // a vehicle that waits for its driver
    void SetAboutPlane(bool isEnter,
                       Ref<ElevatorMove> move);  // a platform carries it, and the squad
    // An enemy's skill holds its body at a place and leaves it no control.
    void StartBossSkillMove(Ref<Object> tra);
    void EndBossSkillMove();
    bool BeBossSkillMove() const { return isBossSkillMove; }
    // A beaten robot waits for a driver: the hero goes there by itself, and its driver jumps onto
    // the seat. Back again, the driver takes the old seat.
    void ChangeBossCar(Ref<Object> tar, Ref<BossRobot_Stage2> boss);
    void ReturnFromBossCar();
    void SetBodyScale(Vector3 scale);
    // The car that turns into a robot: it begins by itself once it has passed the start's car mark.
    void CheckTransform();
    // How far it has come in the endless run since the first of these calls.
    void StartEndlessModePosCalculation();
    float GetPlayerMoveDis() const;

    virtual void SetCheckData();  // timers, targets and the special attack, once a frame
    virtual void GetAttackDirection() {}
    virtual void SetGunRotation(Vector3 /*direction*/) {}
    virtual void GetAttackI() {}
    bool GetIsCanUpdate() override;

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    // Of the model.
    int id = 0;  // its role index
    VehicleType _vehicleType{};
    bool IsHaveSkillAnima = false;  // the skill has a wind-up and an end
    Ref<Object> MyTFBody;           // mirrored when it turns
    List<Ref<Object>> redBody;      // shown by a Red hit
    Ref<Object> curNormalAttack, commonSkill;
    SpecialAttack specialAttack;
    Ref<Object> DeadEffect;
    List<Ref<AudioClip>> reviveAC, DeadAudio, winAC;
    Ref<AudioClip> moveAC, hurtAC, speciualAttackAC, coinAudio, jumpToRobotAC;
    Ref<Object> SpawnParentTF, faceShowPoint;
    Ref<Object> shieldBuffEffectTF, stunEffectTF, HardHurtEffectTF, ReviveEffectTF;
    float MaxStayTm = 0;  // standing time before the go-right arrow shows
    float BiontHpAddHeigh = 0;
    Vector3 petShift;  // of the pet over it, whose usual place suits a low vehicle
    float HpWarningNum = 0.2f;
    float WalkSpeed = 0, RunSpeed = 0;  // while attacking, and else
    int maxAngry = 10, angryAddWithCombo = 1;
    Ref<Object> playerPos;  // the driver's seat
    int curLevel = 0;
    float skillHigh = 0;  // how high it leaps for its skill, in heights of the view; 0: not at all
    List<SkillData> skillPreData;
    float attractR = 15;
    // Of the car that turns into a robot, and of the robot; see Player_CarAndRobot.
    bool BePlayerTransform = false, BeTransformRobot = false;
    Ref<CarTransformRobotAni> TransformRobotAni;
    Vector3 initScale_Robot = Vector3::one;  // the body's, when the change is over
    int MaxTransformCD = 0, curTransformCD = 0;
    int MaxSpecialPoseDelayTM = 0;             // the robot's standing time until it poses
    List<Ref<Object>> aniCarTFs, aniRobotTFs;  // shown at the start, and a moment later
    Ref<Object> playerPos1;                    // the seat meanwhile

    // Of this moment.
    StateEnum curStateType = StateEnum::Move;
    RoleType curType = RoleType::T_Sheep;
    Live<Biont> autoAttackEnemy;  // what it shoots at
    Live<Biont> autoAttackBiont;  // the nearest ahead: it blocks the way
    Live<Biont> minDistanceSkyBiont;
    Ref<Object> MyHPTF;
    Ref<Driver> driver;
    bool isAttack = false, isMove = false, isMoveRight = false;
    bool isKeyBoardControl = false;
    bool isComeEnd = false;  // the drive into the level is over
    bool isShowTank = false, isEndDialogue = false;
    bool IsShiYong = false;         // a role on trial takes no damage
    bool isChangeBossCar = false;   // on its way to the robot
    Ref<BossRobot_Stage2> bossCar;  // that robot
    Ref<Object> endTarget;          // and its seat
    bool isCanPlayHurtAC = true;
    int curAttackVal = 0, curAngry = 0;
    float curMoveSpeed = 0;
    float curShieldBuffTime = 0, curStunTime = 0, curStayTm = 0, debuffTm = 0;
    int rabbitNeedSummonId = 0;
    bool isAttract = false;
    bool BeTransformRobotAni = false;  // the change has begun
    Ref<ElevatorMove> elevatorMove;    // the platform that it stands on
    Vector3 curMoveV3, capsuleColliderCenterV3;
    Ref<Body> thisRigidbody;
    Ref<BoxCollider> thisBoxCollider;

  protected:
    bool mIsOnPlane = false;

  private:
    void MeasureBody();
    void SetTransformRobot();
    Sequence ShowRobot();
    void CountToSpecialPose();
    void ChaseBossCar();
    void DoMoveToBossCar();
    void TimeBuffs();
    void HintGoRight();
    void UpdateShowCome();
    void CheckAttackEnemy();
    Ref<Biont> NearestCageInView() const;
    bool IsAhead(const Biont& biont) const;
    void CheckAttract();
    void Attract();
    void StopEngineSound();

    bool IsPassing(StateEnum next) const;
    StateEnum SkillStart() const {
        return IsHaveSkillAnima ? StateEnum::SkillPre : StateEnum::Skill;
    }
    void SetShowSkillMove(bool IsUp);
    Sequence WinWhenSkillIsOver();

    bool IsHitIgnored(int attack) const;
    Sequence OfferRevival();
    static Sequence ShowMember(Ref<RabbitBase> member, int mid);
    void StandStill();
    void SetForward(float forward);

    Ref<Object> mDriverObj;
    bool isBossSkillMove = false;
    bool beStartMoveToBoss = false;
    Live<Object> bossSkillMoveTra;
    Vector3 lastPositonV3;
    double specialAttackTimeOut = 0, checkTm = 0;
    float curSpecialPoseDelayTM = 0;
    bool haveCoin = false, isSetUp = false;
    Running deathSequence;
};
