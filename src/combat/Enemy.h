// The base of every land enemy and land boss: its stats by chapter, whom it attacks and from how
// far, its state on the animator, its hurts and its death. One small behaviour for each state
// (EnemyStates.h) moves it between them; kinds and bosses replace the hooks. Enemies are pooled.
#pragma once

#include "combat/Biont.h"
#include "engine/Sequence.h"
#include "engine/animation/Tween.h"
#include "ui/float/ShowHpBar.h"
#include "world/AddRewardObj.h"

class AnimatorEvent;
class AudioClip;
class Body;
class BoxCollider;
class NormalSkill;
class SetFrozen;
class Tornado;
class TurnRed;

// On the ground, in the sky, boss.
enum class EnemyType { 陆地怪 = 0, 空中怪 = 1, boss = 2 };
enum class IdleType { Idle0 = 0, Idle1 = 1 };  // how a placed enemy waits before it wakes

// Stats of one kind of enemy, by the level of the chapter.
struct AttributeDataConfig {
    int hpBasic = 0, hpAddWithLv = 0;
    int attackBasic = 0, attackAddWithLv = 0;  // of attacks that name no damage of their own
    HurtType attackType = HurtType::NON;
    float attackDizzyTime = 0;

    int GetHp(int lv) const { return hpBasic + lv * hpAddWithLv; }
    int GetAttack(int lv) const { return attackBasic + lv * attackAddWithLv; }
};

class Enemy : public Biont {
  public:
    // The number is the animator's "StateI".
    enum class StateEnum {
        Non = 0,
        Idle = 1,
        Walk = 2,
        Attack = 3,
        Skill = 4,
        Special = 5,
        Down = 6,
        Up = 7,
        Dizzy = 8,
        FlyAway = 9,
        Hurt = 10,
        Dead = 11,
        Enter = 12,
        LandUp = 13,
        Born = 14,
        FlyDown = 15,
        Land = 16,
        ShieldMove = 17,
        ShieldIdle = 18,
        ShieldBreak = 19,
        ShieldDoublt = 20,
        MoveAttack = 21,
        Laugh = 22,
        Explode = 23,
        Dash = 24,
        Roar = 25,
        Provocation = 26,
        DownPre = 27,
        ShowRobotPre = 28,
        Adsorption = 29,
        BubbleControl = 30,
        BubbleDown = 31,
        ComeIdle = 32,
        MoveToAttack = 33,
        Back = 34,
        Combo = 35,
        YunOnGround = 36,
        JingBao = 37,
    };

    // One of the effects that play in turn when it dies.
    struct DeadClass {
        Ref<Object> EffectObj;
        Ref<AudioClip> effectAC;
        float EffectCD = 0;         // wait after it
        Ref<Object> effectPointTF;  // the body's centre when unset
        bool isShakeCamera = false;
    };

    // The single way in which anybody asks for a state; many requests are refused.
    void SetState(StateEnum state);
    // Writes a state to the animator without the checks.
    void SetAnimParam(StateEnum stateEnum);
    // Right after a spawn: asleep in a pose, or awake and coming in.
    void SpawnInit(bool isComeIdle, IdleType idleType);

    bool CheckMoveTarget() const { return moveTargetObj && !moveTargetObj->isDead; }
    bool CheckAttackTargetInRect();  // chooses again, and tells whether it is in reach
    bool IsFaceRight();              // towards world +z
    void SetFace(bool faceRight);
    void MirrorModel();  // for the side that it faces
    void FaceTarget();
    bool IsOnFirstRun() const { return curWalkI > 0; }

    void ShowDead() { Run(StartDead()); }
    Sequence ShowDeadEffects();  // all of `_Dead`, one after another
    void SetSpawnCoin();
    // Comes in with a state that plays from its start, whatever it did before.
    void ComeInWith(const std::string& animatorState, StateEnum state);
    // The number flies up from where shots aim, or from a place. `spread`: how far chance moves it,
    // up and along the run.
    void ShowHurtNumber(int attack, bool isCrit);
    static void ShowHurtNumber(int attack, bool isCrit, Vector3 place, Vector2 spread = {2, 2});

    // Hooks of kinds and bosses.
    virtual void SubAwake() {}
    virtual void SubOnEnable() {}
    virtual void SetComeState();
    virtual void SubDisable() {}
    virtual void SubUpdate() {}
    virtual void CheckLYBComboPDG() {}  // while it stands or walks: joins another for an attack
    virtual void setDead() {}
    virtual Sequence StartDead();  // its effects, then back to the pool
    virtual void SetHurtTypeBuff(HurtType hurtType, Vector3 force, float debuffTm);
    virtual bool IsCanReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType,
                                    float debuffTm);
    virtual Sequence Burn();
    virtual void GoToDead();
    virtual void GetAttackI();  // draws the next attack
    virtual bool GetIsCanBeAdsorption(Ref<Tornado> tornado);
    virtual bool CreateBubble();  // true when it is trapped

    // Hurt effects.
    void SetTurnRed();
    void SetTurnFrozen();
    void FinishBuff();  // ends the timed one
    void BubbleDead();
    void SetBubbleDown();
    void SetInBubble(Vector3 scale, float seconds);  // at the top of its rise
    void LandFromBubble();
    void SetOverAdsorption();

    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    int GetDamage() override;
    bool GetIsCanUpdate() override;
    void SetAttackTarget() override;
    Vector3 GetShootTarPos() override;

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    // Of the template.
    EnemyType enemyType = EnemyType::陆地怪;
    List<DeadClass> _Dead;
    AddRewardObj addRewardObj;
    ShowHpBar myShowHpBar;
    List<Ref<Object>> objInBodys;  // carried on the body, hidden at the start of a life
    bool isFlyEnmey = false;       // belongs to the sky enemies
    AttributeDataConfig attributeDataConf;
    Ref<Object> DizzyEffect;
    Ref<AudioClip> DeadAudioClip, comeAC;
    float detectionRadius = 50;  // how near the hero wakes it
    float MoveSpeed = 0;         // units a second
    int firstWalkI = 0;          // how it moves until it has first reached its target
    float specialMoveSpeed = 0;  // of that first run, of those that come in faster
    int canAttackDisMin = 0, canAttackDisMax = 0, space = 1;
    int addforce = 0;  // how far a knock throws it
    Ref<Object> shoottarpos;
    Ref<TurnRed> turnRed;
    Ref<SetFrozen> frozen;
    Ref<AnimatorEvent> hurtEvent;
    Ref<Object> bodyskin;
    float bodyWidth = 0;
    List<Ref<NormalSkill>> attacks;
    Ref<Object> bubble;
    List<float> lanes;  // how far from the road's middle its kind may be seen, to the front is more
    bool entersWhenWoken = false;    // and not only when it comes in
    bool strikesFliers = false;      // of the squad; whoever is of the sky does anyway
    bool tauntsAfterAttack = false;  // before it stands again
    bool liesStunned = false;        // when it was knocked down, before it gets up
    bool defiesWhirlwinds = false;

    // Of this life.
    StateEnum curStateType = StateEnum::Non;
    float canAttackDis = 0, attackCD = 0;
    int curWalkI = 0, curAttackI = 0, curDeadI = 0, comeIdleI = 0;
    bool isFaceRight = false;
    bool isStandBy = false;  // held by a stun, freeze or the like
    bool isHaveDeadLine = false;
    bool inBubble = false;
    bool isMonster7 = false;  // mirrors by turning instead of by scale
    Vector3 bornPoint;
    Quaternion lookQua;  // where a dead line wants it to look
    Tween moveTween;
    Ref<Tornado> tornado;
    Ref<Body> myRigidbody;
    Ref<BoxCollider> thisBoxCollider;
    Vector3 capsuleColliderCenterV3, initScale, initAngle, initAnimatorAngle;
    float aniSpeed = 1;
    LiveList<Enemy> sameTypeEnmey;

  protected:
    // The steps of a hit, for kinds that do more in between.
    bool IsDeafToEffects() const;  // getting up or carried off, or under another one
    bool TakeHit(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm);
    bool LoseHp(int attack);  // true when none are left
    void DieOfHit(bool isSetDeadLine);

  private:
    void ChooseAttackDistance();
    void ChooseLane();
    void StandInLane(bool faceRight);
    void TurnToTarget();
    void TurnTo(bool faceRight);
    void Register();
    void EnterDead();
    bool IsLeftBehind() const;
    void Leave();
    bool MayAttackFlying() const;
    float GapTo(const Biont& fighter) const;

    void StartBuff(float seconds);
    void HoldFor(HurtType hurtType, float seconds);  // it can't act meanwhile
    void Stun(float seconds);
    void Freeze(float seconds);
    void Immobilize(float seconds);
    void KnockAway();
    void KnockDown();
    void Slow(float seconds);
    void CatchFire(float seconds);
    void EndHurtEffects();
    bool CanBeCaught() const;  // by a bubble or a whirlwind

    std::map<int, int> attackDiss;  // how often each attack distance was taken
    double buffStartTime = 0;
    float buffTime = 0;
    bool isBuffing = false;
    bool isJiansuUI = false;  // the slow icon was shown a moment ago
    int burnDamage = 0;
    float lane = 0;
    bool isRegistered = false;
};
