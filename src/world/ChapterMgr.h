// The level director: it loads a chapter's level, puts the hero at its start, counts what the
// level's target asks for, runs its time limit and pays its rewards (ChapterRewards.cpp). There is
// one, for the whole run of the game.
#pragma once

#include <map>

#include "core/Prices.h"
#include "core/RoleType.h"
#include "enemies/rooms/EnemyCreat.h"
#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class StartPoint;
enum class HitAniType;

// What wins a level, and who says so: the room marked as its end, the clock, or an object of the
// scene (WinPoint, Cage, ReachEndFlyMode).
enum class ChapterTargetType {
    Resuce_Animal = 0,
    Resuce_Animal_Mode = 1,
    Limit_Time = 2,
    Resuce_Boss = 3,
    Reach_End = 4,
    SmashCage = 5,
    FlyDistance = 6,
};

// The boss that a warning and an HP bar show.
enum class ChapterBossEnum {
    狼族大将军 = 0,      // the wolves' general
    机甲墨岩王 = 1,      // the king in his mech
    机甲墨岩王二世 = 2,  // the king in his ball
    狂暴大野猪 = 3,      // wild boar
    鞋车三猪 = 4,        // three pigs in a shoe
};

enum class BossType { Boss0 = 0, Boss1 = 1 };

class ChapterMgr : public Component {
  public:
    struct BossHPConf {
        BossType bossType{};
        int BossHpOfOne = 0;  // of one bar
    };
    struct LevelStarsCondition {
        int conditionNum = 0;
    };
    struct ChapterContrl {
        std::string chapterName;  // of its scene
        int chapterLv = 0;        // of its enemies
        ChapterTargetType chapterType = ChapterTargetType::Resuce_Animal;
        int resuceAnimalModeNums = 0;  // waves
        int resuceAnimalNum = 0;
        float limitTime = 0;  // seconds
        ChapterBossEnum bossEnum{};
        int smashCageNum = 0;
        int targetDis = 0;  // to fly
        List<BossHPConf> BossHpConfigues;
        List<LevelStarsCondition> levelStarsCondition;  // one for each star
        List<EnemyCreat::Wave> EnemyWaves;              // that a boss calls
    };

    // Quick kills, and what the HUD shows for so many of them.
    struct ComboEnemyConfigue {
        HitAniType hitAniType{};
        int ComboNum = 0;
        Ref<AudioClip> audioclip_Combo;
    };
    struct ComboEnemyConfs {
        List<ComboEnemyConfigue> ComboEnemyConf;  // by rising number
        float ComboEnemyIntervalTm = 0;           // between two kills, in seconds
        int MaxComboIntervalAdd = 1;              // from one display to the next past the table
    };

    // The chapters of these rewards count from 1.
    struct ChapterRewardDiamond {
        int chapterI = 0, rewardNum = 0, percent = 0;
    };
    struct ChapterRewardDebris {
        int chapterI = 0;
        List<ItemEnum> debrisType;  // one of them
        int minDebris = 0, maxDebris = 0;
    };

    static Ref<ChapterMgr> self;

    // Loads the level and plays its entrance.
    void loadGameLevel(int levelid);
    void SetInitData();  // the counters of a new level
    // Driver, vehicle, pet and squad drive into the loaded scene from its "StartPoint".
    void BringParty();
    void SetFollowEndPoint();
    static void WinLevel();  // for whatever has seen the target reached
    // Nothing can take the win away any more: whoever leaves or closes the game before it is
    // announced keeps it.
    static void KeepWin();
    static bool IsWon();        // from then on, though it may not have been announced yet
    void SwitchPlayer(int id);  // another driver on trial takes over
    void ShowDialogue(RoleType type, Vector3 pos);
    void ShowFlyShootModel();

    // A fight holds the hero in its room; from others he may drive on.
    static bool IsInLockedRoom();

    const ChapterContrl* Chapter() const;  // the chosen one; null when there is no such row
    ChapterTargetType CurChapterType() const;

    void SetEnemyComboNum();  // for each enemy that leaves play
    void SetTemoComboEnemyTm();
    // Chapters count from 0.
    int getChapterRewardCoins(int chapterI) const;
    int getChapterRewardDiamond(int chapterI) const;
    bool beShowChapterRewardDiamond(int _chapterI) const;  // counts from 1
    ItemEnum GetRewardIndex(const List<ItemEnum>& listReward) const;
    // The goal screen shows what it is, and the win pays the same.
    GameItemData getChapterRewardDebris(int chapterI);
    void SetPiecePaid(int chapterI) { shownPieces.erase(chapterI); }  // the next one may differ

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnFrame() override;

    List<ChapterContrl> chaptersCtrl;
    ComboEnemyConfs ComboEnemyConfigues;
    List<ChapterRewardDebris> chapterRewardDebris;
    List<ChapterRewardDiamond> chapterRewardDiamond;
    int chapterRewardBaseCoins = 0, minRewardCoinsRange = 0, maxRewardCoinsRange = 0;
    int chapterCoinsAddNum = 0;
    Ref<Object> NewPlayerEffect;
    // Plays the open scene without the menus.
    bool isDirectStart = false;
    int playerI = 0, followCI = 0, chapterI = 0;

    // Of the running level.
    EnemyCreatType CurEnemyCreatType = EnemyCreatType::Lock;  // of the room entered last
    int CurResucedEnemyWaveNum = 0;                           // waves so far
    int CurResucedEnemyNum = 0;                               // kills
    float CurLimitTm = 0;                                     // seconds left
    int CurSmashCageNum = 0;
    int CurEnemyComboNum = 0;
    float tempEnemyComboTm = 0;  // the combo ends with it
    bool GameStart = false;      // the hero may be played

  private:
    Sequence goIntoLevel(int levelid);
    Sequence loadChapterScene(std::string levelstr);
    void PlaceRoles(const StartPoint& start);
    void PlaceHero(Vector3 place);
    void PlacePet(Vector3 place) const;
    void StartDirectly();
    void CheckTimeLimit();
    void ShowCombo(int combo) const;

    bool isReliveOffered = false;
    std::map<int, ItemEnum> shownPieces;  // by chapter
};
