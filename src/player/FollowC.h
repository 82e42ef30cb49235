// The flying pet: it stays near the hero, picks a target of its own, flies to where it can hit it,
// shoots, and fires a missile now and then. In the plane stage it is the player's own craft, and
// follows a finger. What it does in each state stands in FollowCStates.h; here are its numbers, its
// requests of a state, its target, its hits and its skills.
#pragma once

#include <functional>

#include "combat/Biont.h"
#include "engine/List.h"
#include "engine/Sequence.h"

class AudioClip;
class Body;
class Camera;
class FollowCFlySkill;
class FollowCSkill;
class PlaneGandro;
class Player;
class TurnRed;
class VirusBuff;

class FollowC : public Biont {
  public:
    // Where in the view its control skill comes in; the edge is the one behind the hero.
    enum class SkillPlace { AtHero, AtEdge, InMiddle };
    // The number is the animator's "StateI".
    enum class StateEnum {
        None = 0,
        Come = 1,
        Stand = 2,
        MoveToAttack = 3,
        Follow = 4,
        AwayEnemy = 5,
        MoveToAnotherSide = 6,
        AttackStay = 7,
        Attack = 8,
        Hurt = 9,
        SpecialHurt = 10,
        SpecialStand = 11,
        Dead = 12,
        MoveToPlayer = 13,
        FlyShoot_In = 14,
        FlyShoot_Ready = 15,
        FlyShoot_Idle = 16,
        FlyShoot_Attack = 17,
        FlyShoot_Hurt = 18,
        FlyShoot_Try = 19,
        AccelerateReady = 20,
        Accelerate = 21,
        FlyShoot_Fly = 22,
        Rotate = 23,
        ToSky = 24,
        Win = 25,
    };
    using Action = std::function<void()>;
    static constexpr float steepest = 45;  // degrees at which it still shoots

    static Ref<FollowC> self;  // also while it is beaten and hidden

    // Set-up for a new life. SetInit leaves it in stand-by: only its states work then, not its
    // magnet, its shield and its steering.
    void SetInit();
    void SetPlayerTarget(Ref<Player> hero) { player = hero; }
    bool IsStandBy() const { return isStandBy; }
    void SetStandBy(bool standBy) { isStandBy = standBy; }
    void SetHpInit();  // a new bar for its HP, which warns of nothing yet

    // The single way in which anybody asks for a state.
    void SetState(StateEnum stateEnum);
    Vector3 GetFollowPos() const;
    void ComeIn();  // beside the hero, once a level; its magnet and its shield work from then on
    void JoinInCheering();  // where the word of the win doesn't hide it
    bool IsToLeft();        // faces -z
    // Turns to a point, or as the hero is turned, and then goes on with the action.
    void SetRotate(Vector3 targetPos, Action action, bool beTargetPlayer);

    // Hunting.
    void FindAttackTarget();
    bool EnterAttackState();  // true when it has something to do about its target
    bool HasTarget() const { return existShootBiont && !existShootBiont->isDead; }
    // How far its target lies off the way that it faces, seen from the side, in degrees.
    float AngleToTarget();
    // Makes the pet forget this enemy as its target.
    void ResetExistEnemy(const Biont& enemy);

    // Hits, death and revival.
    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    int GetDamage() override;  // of one shot, before its spread
    int GetColliderDamage() const;
    void SetHurtTypeBuff(HurtType hurtType, Vector3 force);
    void SetTurnRed();
    void SetBody(bool isShow);
    void Relife();
    // The hero is back: a fallen pet comes back too, behind a shield, and both strike at once.
    void ReturnWithHero();

    // Skills.
    void MissileSkill();  // launches one when it is due; called by the attack clip
    void DoControlSkill();
    void playtalkAudio();
    void SetPlayerInSkill(bool isInSkill);  // out of the picture during the hero's own skill
    void SetAttract(float seconds);         // the coin magnet; they add up
    void SetShield(float tm, int val);
    void OverShield();

    // The plane stage. The finger's way is queued as small moves, and flown after it.
    void SetFlyControl(bool BeCon);  // called by the stage's animations
    void SetCanShoot(bool isCanShoot);
    void SetFlyModel();  // the land gun is put away
    void ShowFlyComeInAni();
    void SetFlySkill();  // calls its drones
    // Once a frame: where the finger points, on the plane in which the pet flies.
    void SetFlyShootModelMove(const Camera& cameraT, Vector3 touchPos, bool beTouch);
    void UpdateTouchMove(const Camera& /*cameraT*/) {}  // its own frame steers it
    void UpdateFlyTouchMove();
    void DoMoveTouch();
    bool StayNoMove();  // a finger that hardly moves skips a frame now and then
    void AdjustPostion();

    // Blobs that stick to it make it slower, until it has shaken them off.
    void SetVirusBuff(const Ref<VirusBuff>& virusBuff);
    void RemoveVirusBuff(const Ref<VirusBuff>& virusBuff) { virusBuffs.Remove(virusBuff); }
    void RemoveAllVirus();
    int GetBuffTarget() const;  // a free place for one; -1: none
    bool GetBuffPointUsed(int index) const;

    int GetCurStateType() override { return static_cast<int>(curStateType); }
    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    // Of the template.
    int id = 0;                  // its place among the pets
    Vector3 _offestPosV3ByHero;  // where it flies, in the hero's own space: before him
    Vector3 placeAtWin;          // the same while all cheer
    float EnterPosZ = 0;         // how far from there it comes in
    float CanAttackDis = 0, FoundMonsterDis = 0;
    float LockSceneDis = 0;  // from the hero: farther away it breaks off and returns
    Ref<Object> PlaneDeadBom, relifeeffect;
    Ref<AudioClip> deadAudioClip, skillTalkAudio, greatHurtAudio, skillAudioClip;
    List<Ref<AudioClip>> reviveAC;
    float hurtAcCD = 0;
    float HpWarningNum = 0.2f;
    float BloodBarHeight = 0;
    Ref<Object> normalAttack;      // shoots while it is shown
    float perShootTime = 0;        // between two attacks
    int ShootNumToMissile = 0;     // attacks between two missiles
    List<Ref<Object>> shootpoint;  // muzzles; shots aim from the first
    Ref<FollowCSkill> followCskill;
    Ref<Object> skillEffect;
    SkillPlace skillPlace = SkillPlace::AtHero;
    float ContrlSkillCanMoveTime = 0;  // it and the hero hold still so long
    int ridersMoves = 0;               // which of his clips suit its back
    List<Ref<Object>> bodies;
    Ref<TurnRed> turnRed;
    Ref<Object> flyEffect, flyEffect2;  // trails, facing +z and -z
    Ref<Object> accelerateEffect, shieldEffect;
    float attractR = 10;
    float shieldTmOfRevival = 0;
    int shieldValOfRevival = 0;
    Ref<Object> flyShoot, FlyComeInAni;
    Ref<Animator> flyChangeAniCloud;  // hides the change to the sky
    Ref<FollowCFlySkill> flySkill;
    float flyMoveSpeed = 0, flyMoveASpeed = 0;  // after the finger, and its growth in a second
    List<Ref<Object>> buffPoints;               // where blobs stick
    float disToReduceTm = 0, reduceTmVal = 0;   // each so many units shorten one by so many seconds
    float reduceSpeed = 0.15f;                  // the share that each takes
    int maxBuffNum = 5;

    // Of this life.
    StateEnum curStateType = StateEnum::None;
    Ref<Player> player;
    Live<Biont> existShootBiont;  // its target
    Vector3 shootTargetPos;       // where that was when the attack began
    double attackTm = 0;          // when it may attack again
    int attackTimes = 0;          // since its last missile
    Ref<Object> MyHPTF;
    Ref<PlaneGandro> gandro;
    Ref<Body> thisRigidbody;
    Vector3 capsuleColliderCenterV3;
    bool isToLeft = false;
    bool bePlayerInSkill = false;
    bool isCanPlayHurtAC = true;
    Vector3 rotateTarget;
    Action actionAfterRotate;
    bool beRotateTargetPlayer = false;
    bool isAttract = false, isShielding = false;
    float attractTm = 0, shieldTm = 0;
    int shieldVal = 0;
    bool BeControlMove = false;
    bool beChangeFlyAni = false, beChangeFlyAniOver = false;
    float curFlyMoveSpeed = 0, stayNoMove = 0, flyDis = 0;
    bool beTouchPoint = false;
    Vector3 lastTouch, nowTouch;
    List<Vector3> movePosList;  // moves, not places
    List<Ref<VirusBuff>> virusBuffs;

  private:
    void SetAnimParam(StateEnum stateEnum);
    void EndAttack();
    bool IsHitIgnored() const;
    void PlayHurtSound();
    void Die();
    Sequence HoldForControlSkill();
    void EndControlSkill();
    void UpdateAttract();
    void UpdateShield();
    void ShowTrail();
    void ReportTouch();
    void ChangeToSky();
    void FlyMove(Vector3 way);

    bool isStandBy = true;
    bool isInControlSkill = false;
    double checkTm = 0;  // of the next pull of the magnet
    Running protection, controlSkill;
};
