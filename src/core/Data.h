// The one global state of the game: what the player has chosen, the tuning rows and HP records of
// all roles, and the run state of the level that is being played. It survives every scene load, and
// every other part reads and writes it through Data::self.
#pragma once

#include <functional>
#include <map>

#include "core/Controls.h"
#include "core/GameProperty.h"
#include "core/PlayerProperty.h"
#include "core/RoleType.h"
#include "engine/Component.h"
#include "engine/List.h"

class Biont;
class Enemy;
class EnemyFlag;
class IAttract;
class Player;
class Pool;
class StartPoint;
class Vehicle;
enum class BiontType;
struct ULogData;

// What holds for one level alone: the next one begins without any of it.
struct LevelState {
    bool isGameWin = false, isGameOver = false;
    bool isAttackMode = false;  // an enemy room fights
    bool beFlyModel = false;    // the plane stage
    Controls controls;
    LiveList<Biont> curGroundEnemyBionts, curSkyEnemyBionts, curCages;
    LiveList<IAttract> attracts;
    std::map<int, Ref<EnemyFlag>> d_FlagMonster;
    int curFlagNum = 0;
    float curAttakEnemyNum = 0, curAttackBossNum = 0;
    bool IsPlayerInSkill = false;
    bool isNonShowHpTF = false;
    bool BeBossComeCamera = false;  // one is shown, or its fight is over: nobody can be hurt
    bool BeRabbitComeCamera = false;
    bool isOnBoard = false;
    int curReviveNum = 0;
    float passGameUseTime = 0;
    // Of the endless run.
    bool beEndLessBoss = false;
    int EndLessBossWave = 0;
    std::array<int, 3> endLessRewardItemData{};
};

class Data : public Component, public LevelState {
  public:
    using PlayerProperty = ::PlayerProperty;
    using Action = std::function<void()>;

    // HP that outlives a level; for a vehicle its durability.
    struct SavePlayer {
        int Hp = 0, MaxHp = 0;
        int beTry = 0;  // how often its try-out was offered
    };

    static Ref<Data> self;
    static constexpr int MaxPlayer = 5, MaxCar = 9, MaxRabbit = 5;

    // The selection.
    void SetLoadData();
    void SetSaveData();

    // Stats of what is chosen, at its level.
    GameProperty GetCarProperty() const;
    GameProperty GetPlayerProperty() const;
    GameProperty GetPetProperty() const;
    float GetCurHp(RoleType roleType, int roleId);
    int GetChapterLv() const;  // the enemies' level
    const PlayerProperty& GetProperty(RoleType roleType, int roleI) const;
    SavePlayer* GetSave(RoleType roleType, int roleI);  // null for a role without a record

    // The level: see world/LevelState.cpp.
    void GameWin();
    bool IsHeroStanding() const;
    bool IsBetweenFights() const;  // in a level, with nobody to fight
    bool beCanClick();             // once in half a second
    bool BeBtnDisable() const { return controls.buttons.IsAny(); }
    void AddToAttract(const Ref<IAttract>& pickup);
    void RemoveFromAttract(const IAttract& pickup);
    void setAllEnemyDead();
    void SetEnemyTarget();  // all ground enemies choose again
    std::vector<Ref<Enemy>> GetEnemyByType(BiontType biontType) const;
    void setFlagMonster(int flagNum, Ref<EnemyFlag> enemy);
    Ref<EnemyFlag> getFlagMonster(int flagNum) const;
    void ClearFlagMonsterDir();
    void ResetLevel();  // the run state, before a level's objects wake

    // Waits for sequences.
    Sequence GameDelayTime(float delaytime);   // game time; real time when it starts in a pause
    Sequence ClickDelayTime(float delaytime);  // real time

    // Roles: see garage/RoleOperations.cpp. Who can't pay is offered what is missing; the last
    // action is never called.
    void unLockGameRoleBuy(RoleType roleType, int roleI, Action successAction, Action failAction);
    void upLVGameRoleBuy(RoleType roleType, int roleI, bool beFree, Action successAction,
                         Action failAction);
    void maxLVGameRoleBuy(RoleType roleType, int roleI, Action successAction, Action failAction);
    void UPRoleLv(RoleType roleType, int roleI, bool beMax);
    void UpdateLvRoleHp(RoleType roleType, int roleI, bool beUpLv);
    void UpdateGamePlayRoleHp();  // after a level
    void ShowUpdateUI();
    Ref<Object> CreatModel(int index, Vector3 position, RoleType roleType, bool beUI);
    void CreatNewPlane(int id);
    std::string ShowKeyAchieve(const List<std::string>& data);
    int GetRoleILock(RoleType roleType) const;
    int GetBestRole(RoleType roleType) const { return GetRoleILock(roleType); }
    void SetBuyDebrisOrDeage(int itemID, int count, Action successAction);
    // The pack that is offered to who has too little of this currency.
    static int GetPayChargeID(int payItemID, int needNum);

    // Tells the top bar and others that counts below id 100 have changed.
    using ItemChange = std::function<void()>;
    int AddItemChangedHandler(ItemChange handler);  // the number takes it off again
    void RemoveItemChangedHandler(int number);
    void ItemChangedEvent(int itemId, int nums, const ULogData& logData);
    // Tells nobody: whoever wants to hear of changes adds a handler.
    void RegisterItemCountChanged(const ItemChange&) const {}

    void OnCreate() override;
    void OnFirstFrame() override { SetLoadData(); }

    // Set-up.
    static inline int (*CountChapters)() = nullptr;  // the level director's
    int ChapterMaxNum = 0;                           // rows of data/Core/Chapters.xml
    List<PlayerProperty> PlayerPropertys, CarPropertys, RabbitPropertys;
    Ref<Object> BiontHpObj, PlayerDialogue, RepairAni, CoinEffectObj, summonEffect;
    Ref<Object> uiHurtNumObj, uiCriticalHurtNumObj;
    List<Ref<Object>> UiRole_Tank, UiRole_Plane;  // stands of the garage
    List<Ref<Object>> deadLines;
    bool isDirectStart = false;  // a level scene that runs on its own
    Vector4 ObjOutCameraRectV4{30, -30, -10, 30};
    std::string DriverPath = "Driver/", VehiclePath = "Car/", PetPath = "Pet/";

    // The selection and what is saved.
    int selectChapterI = 0, curPlayerI = 0, curCarI = 0, curPetI = 0;
    List<int> chapterStars;
    List<SavePlayer> _savePlayers, _saveCar, _saveRabbit;
    bool beLogin360 = false;
    bool beChangeRole1 = false, beChangeRole2 = false;  // a pack brought drivers, vehicles

    // The hero and the level.
    Ref<Player> CurPlayer;
    Ref<Vehicle> CurCar;
    Ref<StartPoint> curStartPoint;
    Ref<Pool> objectPool, uiPool, pathPool;

    bool endlessMode = false;
    int EnterEndLessModelNum = 0;  // how often it was entered
    bool beGameRunning = false;    // the HUD is open
    // Cards that the player has put in for the level.
    bool beUsePropCoinAdd = false, beUsePropTimeAdd = false, beUsePropDerisAdd = false;
    bool CanClick = true;

    int playerLayer = 0, enemyLayer = 0, sceneLayer = 0, RabbitLayer = 0;
    int playerLayerMask = 0, enemyLayerMask = 0, sceneLayerMask = 0, RabbitLayerMask = 0;

  private:
    GameProperty StatsOf(RoleType roleType, int roleI) const;
    Sequence ShowWinLater();
    Sequence HoldClicks();

    std::map<int, ItemChange> itemChangedHandlers;
    int lastHandler = 0;
};
