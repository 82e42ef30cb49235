// What all land bosses share: an arrival in which nothing hurts them and the hero waits, bars of HP
// on the HUD, an arena, attacks that follow one another in a fixed order, and an end in explosions.
// A boss adds its values, its way to the next attack and its own states; its graph in
// data/Animators/ is based on "LandBoss".
#pragma once

#include "combat/EnemyStates.h"

enum class BossType;
enum class ChapterBossEnum;
enum class RoleType;

struct AttackConfig {
    bool beHasPre = false;
    int repeatTimes = 1;       // in a row
    float repeatInternal = 0;  // seconds between them
};

class LandBoss : public Enemy {
  public:
    // Tells when there would be more bars of HP than the HUD can count.
    static void CheckBars(int hp, int hpOfOne);

    struct AttackSign {
        List<Ref<Object>> LightSign;
    };

    // The arrival is over: the boss can be hurt, the hero drives again, and neither he nor the
    // camera leaves the stretch of road that ends `arenaDepth` behind the boss.
    void BeginFight(float arenaDepth);
    void CloseArena(float arenaDepth);
    // The camera stands still from now on, with this share of its view before the boss.
    void HoldView(float shareBefore);
    void FrameFight();  // goes over to the boss's own view
    void EndArrival();
    void PilotPlays(const std::string& state);  // where a villain drives it

    // The order of the attacks. Called whenever one is over, before the boss has left its state.
    void GetAttackI() override;
    virtual int NextAttack() const;               // after the last repeat
    virtual float PauseBefore(int attack) const;  // seconds
    void SetAttackSign(bool isActive);            // the lamps of the current attack
    void HideAttackSigns();

    void SetReceiveAttack(int attack, Vector3 force, bool isCrit, HurtType hurtType, float debuffTm,
                          bool isSetDeadLine) override;
    virtual void OnBeaten() { setDead(); }  // by the hit that took the last HP
    virtual bool EndsLevel() const;         // that hit wins it, however long the end takes
    virtual int HpOfOneBar() const { return CurChapterBossHpOfOne; }
    Sequence StartDead() override;  // its effects, and the fight is won
    void WinFight();                // whoever else still fights falls too

    void SubOnEnable() override;
    void SetComeState() override;
    bool GetIsCanBeAdsorption(Ref<Tornado>) override { return false; }

    BossType bossType{};
    ChapterBossEnum bossEnum{};     // its name on the HP bar
    int CurChapterBossHpOfOne = 1;  // HP of one bar, unless the chapter names its own
    List<AttackConfig> attackConfigs;
    float loopAttackInterval = 0;  // before the first attack comes again; 0: as before any other
    List<AttackSign> attackSigns;  // lamps that tell which one is next
    bool isFollowCAlreadDead = false;  // of four attacks only the last two
    float HurtNumY = 2, HurtNumZ = 2;  // how far chance moves the damage numbers
    bool isHurtNumAbove = false;       // HurtNumY is their height instead
    Ref<Object> BossCamera;            // films the arrival
    float CameraSetDeepth = 0, CameraSetWide = 0, CameraSetHeigh = 0;  // the view in the fight
    List<Ref<Object>> BodyTF;                                          // gone once it has burst
    Ref<Animator> DurnovakAnimator;

    int curAttackTimes = 0;  // of the current attack

  protected:
    static void HoldHero();  // he can't get away meanwhile, and nothing hurts him
    static void ReleaseHero();
    void CountAsFighting();  // the room waits until it is beaten
    void ShowBody(bool isShown);
    // In the first level. Both by what is left of its HP: a strong driver or vehicle offers to
    // help, and the player, who has not used a skill yet, needs one for the last part of the fight.
    void HelpNewcomer(RoleType helper, float shareForHelp, float shareForLesson);

  private:
    void ChooseHpOfOneBar();
    void ShowLostHp(int attack, bool isCrit) const;

    // Already, in this fight.
    bool IsTeachSkill = false, IsUseRobotTank = false;
};

// Plays its entrance, and then whatever `next` says.
class BossEnter : public StateOf<LandBoss> {
  public:
    explicit BossEnter(Enemy::StateEnum next = Idle) : StateOf(Enter, next) {}
    void OnEnter() override;

    Ref<AudioClip> enterAudio;
};

// Walks until it stands ahead of the hero, as far as the view asks for, and begins the fight.
class BossWalkToFight : public StateOf<LandBoss> {
  public:
    explicit BossWalkToFight(Enemy::StateEnum state = Walk) : StateOf(state) {}
    void OnEnter() override;
    void OnStep() override;

    float bossEndPosOfView = 0.5f;  // how far ahead, as a share of the view
    float arenaDepth = 15;
    Ref<AudioClip> WalkAudioClip, TaidunSpeak;  // on the way, and once there

  protected:
    virtual void BeginFight() { Own().BeginFight(arenaDepth); }
    void OnClipEnd() override {}

  private:
    double endWalkTm = 0;
    float pace = 0;
};

class BossIdle : public StateOf<LandBoss> {
  public:
    BossIdle() : StateOf(Idle) {}
    void OnStep() override;
};

class BossAttack : public StateOf<LandBoss, EnemyAttackNormal> {
  public:
    void OnEnter() override;
    void OnStep() override;
};

// Shakes the ground with its voice.
class BossRoar : public StateOf<LandBoss> {
  public:
    BossRoar() : StateOf(Roar, Idle) {}
    void OnEnter() override;
    void OnStep() override;

    float momentOfRoar = 0.3f;  // of the clip
    Ref<AudioClip> roarAudio;

  private:
    bool hasRoared = false;
};
