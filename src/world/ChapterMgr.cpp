/*
 * Takes a chosen chapter from loading to its win. loadGameLevel runs goIntoLevel, which waits for
 * the scene, has the counters reset and the party placed, and opens the HUD; StartDirectly is the
 * short way for a scene that is already open. The hero, the chosen chapter and the state of the
 * win are shared through Data::self, and a missing CurPlayer there tells that the start has
 * failed. Once GameStart is set, OnFrame runs the combo and the time limit. SwitchPlayer exchanges
 * the driver or the hero on foot during play.
 */
#include "world/ChapterMgr.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/MoveWithPlatform.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/World.h"
#include "engine/animation/Animator.h"
#include "menus/LevelExit.h"
#include "menus/PanelGameRelive.h"
#include "menus/PanelGameSuccess.h"
#include "menus/PanelLoading.h"
#include "player/Driver.h"
#include "player/FollowC.h"
#include "player/Player_CarAndRobot.h"
#include "player/RabbitMgr.h"
#include "player/Vehicle.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/Conversation.h"
#include "world/CameraMgr.h"
#include "world/FlyShootModel.h"
#include "world/StartPoint.h"
#include "world/WeatherMgr.h"

BIND_ENUM(ChapterTargetType, Resuce_Animal, Resuce_Animal_Mode, Limit_Time, Resuce_Boss, Reach_End,
          SmashCage, FlyDistance)
BIND_ENUM(ChapterBossEnum, 狼族大将军, 机甲墨岩王, 机甲墨岩王二世, 狂暴大野猪, 鞋车三猪)
BIND_ENUM(BossType, Boss0, Boss1)
BIND_RECORD(ChapterMgr::BossHPConf) {
    FIELDS(bossType, BossHpOfOne);
}
BIND_RECORD(ChapterMgr::LevelStarsCondition) {
    FIELD(conditionNum);
}
BIND_RECORD(ChapterMgr::ChapterContrl) {
    FIELDS(chapterName, chapterLv, chapterType, resuceAnimalModeNums, resuceAnimalNum, limitTime);
    FIELDS(bossEnum, smashCageNum, targetDis, BossHpConfigues, levelStarsCondition, EnemyWaves);
}
BIND_RECORD(ChapterMgr::ComboEnemyConfigue) {
    FIELDS(hitAniType, ComboNum, audioclip_Combo);
}
BIND_RECORD(ChapterMgr::ComboEnemyConfs) {
    FIELDS(ComboEnemyConf, ComboEnemyIntervalTm, MaxComboIntervalAdd);
}
BIND_RECORD(ChapterMgr::ChapterRewardDiamond) {
    FIELDS(chapterI, rewardNum, percent);
}
BIND_RECORD(ChapterMgr::ChapterRewardDebris) {
    FIELDS(chapterI, debrisType, minDebris, maxDebris);
}
BIND(ChapterMgr, Component) {
    FIELD(chaptersCtrl);
    FIELDS(ComboEnemyConfigues, chapterRewardDebris, chapterRewardDiamond, chapterRewardBaseCoins,
           minRewardCoinsRange, maxRewardCoinsRange, chapterCoinsAddNum);
    FIELDS(NewPlayerEffect, isDirectStart);
    FIELDS(playerI, followCI, chapterI, CurEnemyCreatType);
    FIELDS(CurResucedEnemyWaveNum, CurResucedEnemyNum, CurLimitTm, CurSmashCageNum,
           CurEnemyComboNum, GameStart);
    CALL(loadGameLevel);
    CALL(SwitchPlayer);
    CALL(ShowFlyShootModel);
}

Ref<ChapterMgr> ChapterMgr::self;

// Reads the template and not self, so the count is available before a ChapterMgr has been created.
static int CountRows() {
    return Resources::Template("Core/Chapters")->Get<ChapterMgr>()->chaptersCtrl.Count();
}
// The value itself is of no use: initialising it is what hands CountRows to Data before the game
// starts.
static const bool areCounted = (Data::CountChapters = CountRows, true);

namespace {
// Null when there is none; the callers then place the hero relative to the origin.
Ref<Object> FindStartPoint() {
    const Ref<Object> found = World::Find("StartPoint");
    if (!found) Log::Error("the level has no StartPoint");
    return found;
}

// Puts the driver at the wheel; one who rides a beast holds on where it lets him.
void Seat(Vehicle& vehicle, Object& driver) {
    const bool isRobot = vehicle.BePlayerTransform;
    // Comes first, as the lines below work through vehicle.driver.
    vehicle.SetDriverObj(driver);
    driver.SetParent(vehicle.playerPos, false);
    // Place, turn and size are relative to the seat, so they are set after SetParent.
    driver.SetLocalPosition(Vector3::zero);
    driver.SetLocalRotation({});
    driver.SetLocalScale(Vector3::one * (isRobot ? 0.8f : 1.f));
    if (!isRobot && !IsBeast(vehicle._vehicleType))
        vehicle.SetDriverPosInVehicle(vehicle.driver->_roleName);
    vehicle.driver->SetVehicle(vehicle);
}

void ChangeDriver(Vehicle& car, Object& driver) {
    // Must be read while the old driver is still there. Only the difference goes into
    // curAttackVal: at 120 with a driver worth 20, a new one worth 35 makes it 135, and whatever
    // else was added stays.
    const int attack = car.DriverAttack();
    car.driverObj()->Destroy();
    Seat(car, driver);
    car.driver->SetOn(true);
    car.curAttackVal += car.DriverAttack() - attack;
}

// On foot, where the last hero stood.
void ChangeHero(Player& last, Object& newcomer) {
    // The pose has to be taken over before the last hero is destroyed.
    newcomer.SetPose(last.object.Position(), last.object.Rotation());
    last.object.Destroy();
    const Ref<Player> hero = newcomer.Get<Player>();
    hero->GoOnFoot();
    hero->IsShiYong = true;
    // Otherwise the camera could go on following the destroyed object.
    CameraMgr::self->SetFollowTarget(newcomer);
}
}  // namespace

void ChapterMgr::OnCreate() {
    self = *this;
    // Loading a level replaces the scene while goIntoLevel is still waiting, and the counters are
    // needed after that.
    object.KeepAcrossScenes();
}

void ChapterMgr::OnFirstFrame() {
    if (isDirectStart) StartDirectly();
}

// Points into chaptersCtrl, so it is good only as long as that list does not change.
const ChapterMgr::ChapterContrl* ChapterMgr::Chapter() const {
    const int chosen = Data::self->selectChapterI;
    return chosen >= 0 && chosen < chaptersCtrl.Count() ? &chaptersCtrl[chosen] : nullptr;
}

ChapterTargetType ChapterMgr::CurChapterType() const {
    const ChapterContrl* const chapter = Chapter();
    // Without a row the level counts as one without a time limit.
    return chapter ? chapter->chapterType : ChapterTargetType::Resuce_Animal;
}

bool ChapterMgr::IsInLockedRoom() {
    // CurEnemyCreatType still names the last room after its fight, so the attack mode has to be
    // asked as well.
    return Data::self->isAttackMode && self->CurEnemyCreatType == EnemyCreatType::Lock;
}

void ChapterMgr::StartDirectly() {
    Data& data = *Data::self;
    GameDataSave::ReadGameData();
    data.curPlayerI = playerI;
    data.curCarI = followCI;
    data.selectChapterI = chapterI;
    data.beGameRunning = true;
    data.endlessMode = false;
    // A level that was started directly finds the pools itself; else start-up has found them.
    data.objectPool = Pool::Find("ObjectPool");
    data.uiPool = Pool::Find("UiPool");
    WeatherMgr::Init();
    // Needs selectChapterI, by which it looks up the time limit, and the pool found above.
    SetInitData();
    const Ref<Object> start = FindStartPoint();
    const Ref<Object> car = data.CreatModel(data.curCarI, start ? start->Position() : Vector3{},
                                            RoleType::T_Car, false);
    if (!car) return;
    data.CurPlayer = car->Get<Player>();
    data.CurPlayer->IsShiYong = false;
}

// levelid picks the scene only. The target and the time limit come from Data's selectChapterI, so
// the caller has to set that to the same chapter.
void ChapterMgr::loadGameLevel(int levelid) {
    if (levelid < 0 || levelid >= chaptersCtrl.Count()) {
        Log::Error("there is no chapter " + std::to_string(levelid));
        return;
    }
    Run(goIntoLevel(levelid));
}

Sequence ChapterMgr::goIntoLevel(int levelid) {
    co_await loadChapterScene(chaptersCtrl[levelid].chapterName);
    GamePanel::OpenPanel();
    // loadChapterScene reports its failure by leaving no CurPlayer.
    if (!Data::self->CurPlayer) {
        // Its file or the vehicle's is damaged, as the log tells: there are others.
        PanelShowTips::Refuse("关卡数据损坏，请选择其他关卡或载具！");
        LevelExit::ToGarage(nullptr);
        co_return;
    }
    // A level without an entrance starts at once.
    if (!Data::self->curStartPoint) GamePanel::self->SetStartGame();
}

// The name is taken by value because it is used again after the wait for the scene.
Sequence ChapterMgr::loadChapterScene(std::string levelstr) {
    const Ref<PanelLoading> loading = UiMgr::self->panelLoading;
    loading->openPanel();
    Data::self->endlessMode = false;
    WeatherMgr::Init();
    co_await loading->LoadScene(levelstr);
    // Waits for the new scene, so that the counters start afresh just before the party arrives.
    SetInitData();
    const auto start = [&] { return "the start of " + levelstr; };
    // The wrong scene means that loading has failed, and BringParty is then not tried. An Error
    // from PlaceHero ends in Guard, and either way the hero is cleared for goIntoLevel to see.
    if (Scenes::Current() != levelstr || !Guard([this] { BringParty(); }, start))
        Data::self->CurPlayer = nullptr;
}

// Without a StartPoint component the hero is put 50 units further along the road than the object
// found, or than the origin, and there is neither pet nor entrance.
void ChapterMgr::BringParty() {
    const Ref<Object> place = FindStartPoint();
    const Ref<StartPoint> start = place ? place->Get<StartPoint>() : nullptr;
    Data::self->curStartPoint = start;
    if (start)
        PlaceRoles(*start);
    else
        PlaceHero((place ? place->Position() : Vector3{}) + Vector3{0, 0, 50});
    if (RabbitMgr::self) RabbitMgr::self->Init();
    if (!start) return;
    start->SetStartCome();
    // The camera jumps to a target that is chosen before its first look but eases over to a later
    // one. The delay gives it time to begin at the hero.
    Tool::SetCoroutine(
        *this, [this] { SetFollowEndPoint(); }, 0.2f);
}

void ChapterMgr::PlaceRoles(const StartPoint& start) {
    const Vector3 place = start.carTra->Position();
    PlaceHero(place);
    PlacePet(place);
    // Reads the CurPlayer that PlaceHero has just set, so it cannot come earlier.
    if (start.tryCar && Data::self->CurPlayer->BePlayerTransform) start.tryCar->Destroy();
}

void ChapterMgr::PlaceHero(Vector3 place) {
    Data& data = *Data::self;
    const Ref<Object> driver = data.CreatModel(data.curPlayerI, place, RoleType::T_Sheep, false);
    const Ref<Object> car = data.CreatModel(data.curCarI, place, RoleType::T_Car, false);
    const Ref<Player_CarAndRobot> forms = car->Get<Player_CarAndRobot>();
    // A vehicle with two forms keeps its car in a part of its own, and that part is the hero.
    const Ref<Vehicle> hero = forms ? forms->playerCar : car->Get<Vehicle>();
    // Thrown before CurPlayer is set, so a vehicle without animations does not become the hero.
    if (!hero->GetAnimator()->graph) throw Error(car->name + " can't move");
    data.CurPlayer = hero;
    Seat(*hero, *driver);
}

void ChapterMgr::PlacePet(Vector3 place) const {
    const Ref<Object> pet =
        Data::self->CreatModel(Data::self->curPetI, place, RoleType::T_Pet, false);
    const Ref<FollowC> flyer = pet ? pet->Get<FollowC>() : nullptr;
    // Without a FollowC the pet stays where it was created, with its body shown.
    if (!flyer) return;
    pet->SetPosition(flyer->_offestPosV3ByHero + place);
    // The picture of the entrance is so close that its legs alone would hang into it.
    flyer->SetBody(false);
}

// A scene started directly has no menus to go on to, so the win is only logged.
void ChapterMgr::WinLevel() {
    if (Data::self->isDirectStart)
        Log::Info("胜利了");
    else
        Data::self->GameWin();
}

void ChapterMgr::KeepWin() {
    const Data& data = *Data::self;
    // Nothing is settled in the endless run, or while the hero is not standing.
    if (GamePanel::self && !data.endlessMode && data.IsHeroStanding())
        PanelGameSuccess::SettleWin();
}

bool ChapterMgr::IsWon() {
    return Data::self->isGameWin || PanelGameSuccess::IsWinSettled();
}

void ChapterMgr::SetFollowEndPoint() {
    const Ref<StartPoint> start = Data::self->curStartPoint;
    // Skipped already, the camera would stay there for the whole level.
    if (GameStart || !start || !start->object.IsActive()) return;
    CameraMgr::self->SetFollowTarget(start->endTra);
}

void ChapterMgr::SetInitData() {
    const Ref<Pool> pool = Data::self->objectPool;
    if (pool && pool->move) pool->move->SetMove(nullptr);
    CurResucedEnemyWaveNum = CurResucedEnemyNum = CurSmashCageNum = CurEnemyComboNum = 0;
    tempEnemyComboTm = 0;
    // Until GameStart is set again, OnFrame counts neither combo nor time.
    GameStart = isReliveOffered = false;
    // Chapter() can't be null here, because this type can only come from a row.
    if (CurChapterType() == ChapterTargetType::Limit_Time) CurLimitTm = Chapter()->limitTime;
}

void ChapterMgr::OnFrame() {
    if (!GameStart || Data::self->isGameOver) return;
    SetTemoComboEnemyTm();
    if (!Data::self->endlessMode && CurChapterType() == ChapterTargetType::Limit_Time)
        CheckTimeLimit();
}

void ChapterMgr::CheckTimeLimit() {
    if (CurLimitTm > 0) {
        CurLimitTm -= Clock::deltaTime;
        return;
    }
    const Ref<Player> hero = Data::self->CurPlayer;
    if (Data::self->isGameWin || (hero && hero->curStateType == Player::StateEnum::Skill)) return;
    // A dead hero is offered a revival once; if he takes it, a later frame finds him alive and the
    // level is won.
    if (hero && !hero->isDead) {
        Data::self->GameWin();
    } else if (!isReliveOffered) {
        isReliveOffered = true;
        PanelGameRelive::OpenPanel();
    }
}

void ChapterMgr::SwitchPlayer(int id) {
    Data& data = *Data::self;
    const Ref<Player> hero = data.CurPlayer;
    const bool isDriving = hero->curType == RoleType::T_Car;
    const Vector3 place = isDriving ? hero->driverObj()->Position() : hero->object.Position();
    const Ref<Object> driver = data.CreatModel(id, place, RoleType::T_Sheep, false);
    if (!driver) return;
    // At the wheel only the driver changes and the vehicle stays the hero; on foot the whole hero
    // is replaced.
    if (isDriving)
        ChangeDriver(*hero->Get<Vehicle>(), *driver);
    else
        ChangeHero(*hero, *driver);
    data.controls.Release(Hold::NewHero);
    // CurPlayer is read anew from here on, because on foot the hero taken above has been
    // destroyed.
    data.objectPool->SetSpawn(NewPlayerEffect,
                              data.CurPlayer->object.Position() + Vector3{0, 30, 0});
    if (!isDriving) data.CurPlayer->SetState(Player::StateEnum::BoardShow);
    const List<Ref<AudioClip>>& voices = SoundEffectMgr::self->E_UI_Tank;
    // A driver whose id is past the end of the list comes without a voice.
    if (id < voices.Count()) SoundEffectMgr::self->SetPlayEffectAC(voices[id]);
}

void ChapterMgr::ShowDialogue(RoleType type, Vector3 pos) {
    if (Data::self->isDirectStart) return;
    const Ref<Object> bubble = Data::self->uiPool->SetSpawn(Data::self->PlayerDialogue, pos);
    if (const Ref<Conversation> speech = bubble ? bubble->Get<Conversation>() : nullptr)
        speech->conversation(type, pos);
}

void ChapterMgr::ShowFlyShootModel() {
    const Ref<Object> found = World::Find("FlyShootModel");
    const Ref<FlyShootModel> stage = found ? found->Get<FlyShootModel>() : nullptr;
    // A scene without the stage is left as it is.
    if (!stage) {
        Log::Error("当前场景中么有飞行模式，请检查");
        return;
    }
    found->Show();
    stage->SetFlyModel(FlyModelState::Fly_Start);
}
