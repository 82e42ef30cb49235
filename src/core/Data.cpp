#include "core/Data.h"

#include "core/GameDataSave.h"
#include "core/RoleSheet.h"
#include "core/UPlayerUtils.h"
#include "enemies/land/EnemyFlag.h"
#include "engine/Layers.h"
#include "engine/Settings.h"
#include "menus/PanelOnlineReward.h"
#include "menus/PanelSevenLogin.h"
#include "platform/ULogData.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "player/RabbitMgr.h"
#include "player/Vehicle.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/TeachMgr.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"
#include "world/IAttract.h"
#include "world/StartPoint.h"

BIND_RECORD(Data::SavePlayer) {
    FIELDS(Hp, MaxHp, beTry);
}
BIND(Data, Component) {
    FIELDS(ChapterMaxNum, PlayerPropertys, CarPropertys);
    FIELDS(RabbitPropertys, BiontHpObj, PlayerDialogue, RepairAni, CoinEffectObj, summonEffect,
           uiHurtNumObj, uiCriticalHurtNumObj, UiRole_Tank, UiRole_Plane, deadLines, isDirectStart);
    FIELDS(ObjOutCameraRectV4, DriverPath, VehiclePath, PetPath);
    FIELDS(selectChapterI, curPlayerI, curCarI, curPetI, chapterStars);
    FIELDS(_savePlayers, _saveCar, _saveRabbit);
    FIELDS(CurPlayer, CurCar);
    FIELDS(isGameWin, isGameOver, isAttackMode);
    FIELDS(curAttakEnemyNum, curAttackBossNum, IsPlayerInSkill);
    FIELDS(curReviveNum, passGameUseTime, endlessMode, EnterEndLessModelNum, beEndLessBoss,
           EndLessBossWave, endLessRewardItemData, beUsePropCoinAdd, beUsePropTimeAdd,
           beUsePropDerisAdd);
    FIELDS(beChangeRole1, beChangeRole2);
    FIELDS(beGameRunning, beFlyModel);
    FIELDS(isNonShowHpTF, BeBossComeCamera, BeRabbitComeCamera, isOnBoard);
    fields.AddCall<&Data::BeBtnDisable>("beBtnDisable");
    CALL(GameWin);
    CALL(beCanClick);
    CALL(setAllEnemyDead);
    CALL(UpdateGamePlayRoleHp);
    CALL(ShowKeyAchieve);
    CALL(SetSaveData);
}

Ref<Data> Data::self;

static void ResetLevelOfGame() {
    if (Data::self) Data::self->ResetLevel();
}
// The old level's fighters are gone then, and the new one's are not there yet.
static const bool isReset = (Scenes::OnChange(ResetLevelOfGame), true);

void Data::OnCreate() {
    self = *this;
    ChapterMaxNum = CountChapters();
    chapterStars.assign(static_cast<size_t>(ChapterMaxNum), 0);
    object.KeepAcrossScenes();
    PlayerPropertys = RoleSheet::Column(RoleType::T_Sheep, &RoleSheet::tuning);
    CarPropertys = RoleSheet::Column(RoleType::T_Car, &RoleSheet::tuning);
    RabbitPropertys = RoleSheet::Column(RoleType::T_Pet, &RoleSheet::tuning);
    _savePlayers.assign(MaxPlayer, {});
    _saveCar.assign(MaxCar, {});
    _saveRabbit.assign(MaxRabbit, {});
    const auto resolve = [](const char* name, int& layer, int& mask) {
        layer = Layers::Number(name);
        mask = Layers::Mask(name);
    };
    resolve("Player", playerLayer, playerLayerMask);
    resolve("Enemy", enemyLayer, enemyLayerMask);
    resolve("Scene", sceneLayer, sceneLayerMask);
    resolve("Rabbit", RabbitLayer, RabbitLayerMask);
}

namespace {
// The first one again for what this version doesn't have, or a damaged file holds.
int SavedChoice(const char* key, int count) {
    const int saved = UPlayerUtils::GetInt(key, 0);
    return saved >= 0 && saved < count ? saved : 0;
}
}  // namespace

void Data::SetLoadData() {
    selectChapterI = SavedChoice("selectChapterI", ChapterMaxNum);
    curPlayerI = SavedChoice("curPlayerI", MaxPlayer);
    curCarI = SavedChoice("curFollowCI", MaxCar);
    curPetI = SavedChoice("curPetI", RabbitPropertys.Count());
    PanelSevenLogin::getSevelLoginData();
    PanelOnlineReward::getOnlineRewardData();
    TeachMgr::GetTeachItemTimes();
    beLogin360 = Settings::GetInt("beLogin360") == 1;
}

void Data::SetSaveData() {
    const Settings::Group group;
    UPlayerUtils::Save("selectChapterI", selectChapterI);
    UPlayerUtils::Save("curPlayerI", curPlayerI);
    UPlayerUtils::Save("curFollowCI", curCarI);
    UPlayerUtils::Save("curPetI", curPetI);
    PanelSevenLogin::saveSevenLoginData();
    TeachMgr::SaveTeachItemTimes();
    Settings::SetInt("beLogin360", beLogin360 ? 1 : 0);
}

const PlayerProperty& Data::GetProperty(RoleType roleType, int roleI) const {
    return OfRoster(roleType, PlayerPropertys, CarPropertys, RabbitPropertys)[roleI];
}

Data::SavePlayer* Data::GetSave(RoleType roleType, int roleI) {
    List<SavePlayer>& saves = OfRoster(roleType, _savePlayers, _saveCar, _saveRabbit);
    return roleI >= 0 && roleI < saves.Count() ? &saves[roleI] : nullptr;
}

GameProperty Data::StatsOf(RoleType roleType, int roleI) const {
    const PlayerProperty& row = GetProperty(roleType, roleI);
    const int level = GameDataSave::GetLevel(roleType, roleI);
    return {.Hp = row.GetHp(level), .Attack = row.GetDamage(level)};
}

GameProperty Data::GetCarProperty() const {
    return StatsOf(RoleType::T_Car, curCarI);
}
GameProperty Data::GetPlayerProperty() const {
    return StatsOf(RoleType::T_Sheep, curPlayerI);
}
GameProperty Data::GetPetProperty() const {
    return StatsOf(RoleType::T_Pet, curPetI);
}

float Data::GetCurHp(RoleType roleType, int roleId) {
    if (roleType == RoleType::T_Pet) return 0;
    const SavePlayer* const save = GetSave(roleType, roleId);
    return save ? static_cast<float>(save->Hp) : 0;
}

int Data::GetChapterLv() const {
    if (endlessMode && EndLessModeMgr::IsThere()) return EndLessModeMgr::Instance()->curEnemyLevel;
    const ChapterMgr::ChapterContrl* const row =
        ChapterMgr::self ? ChapterMgr::self->Chapter() : nullptr;
    return row ? row->chapterLv : 0;
}

void Data::GameWin() {
    if (RabbitMgr::self) RabbitMgr::self->ShowRabbitWin();
    if (CurPlayer) CurPlayer->SetWinState();
    isGameWin = true;
    Run(ShowWinLater());
}

bool Data::IsHeroStanding() const {
    if (beFlyModel) return FollowC::self && !FollowC::self->isDead;
    return CurPlayer && !CurPlayer->isDead;
}

Sequence Data::ShowWinLater() {
    co_await Seconds(2);
    // A hero who fell with the last enemy may still be revived.
    const auto isStanding = [this] { return IsHeroStanding(); };
    co_await Until(isStanding);
    // The level may have been left, or lost, meanwhile.
    if (isGameWin && !isGameOver && GamePanel::self) GamePanel::self->showGameWin();
}

bool Data::beCanClick() {
    if (!CanClick) return false;
    CanClick = false;
    Run(HoldClicks());
    return true;
}

Sequence Data::HoldClicks() {
    co_await ClickDelayTime(0.5f);
    CanClick = true;
}

Sequence Data::GameDelayTime(float delaytime) {
    if (Clock::timeScale != 0)
        co_await Seconds(delaytime);
    else
        co_await RealSeconds(delaytime);
}

Sequence Data::ClickDelayTime(float delaytime) {
    co_await RealSeconds(delaytime);
}

void Data::AddToAttract(const Ref<IAttract>& pickup) {
    attracts.Add(pickup);
}
void Data::RemoveFromAttract(const IAttract& pickup) {
    attracts.Remove(&pickup);
}

void Data::setAllEnemyDead() {
    for (const LiveList<Biont>* list : {&curGroundEnemyBionts, &curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list)
            if (const Ref<Enemy> enemy = biont->Get<Enemy>())
                enemy->SetReceiveAttack(std::numeric_limits<int>::max(), Vector3::zero, false,
                                        HurtType::NON, 0, false);
}

void Data::SetEnemyTarget() {
    for (const LiveList<Biont>* list : {&curGroundEnemyBionts, &curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list) biont->SetAttackTarget();
}

std::vector<Ref<Enemy>> Data::GetEnemyByType(BiontType biontType) const {
    std::vector<Ref<Enemy>> found;
    for (const LiveList<Biont>* list : {&curGroundEnemyBionts, &curSkyEnemyBionts}) {
        for (const Ref<Biont>& biont : *list)
            if (biont->biontType == biontType && !biont->isDead)
                if (const Ref<Enemy> enemy = biont->Get<Enemy>()) found.push_back(enemy);
        if (!found.empty()) break;
    }
    return found;
}

void Data::setFlagMonster(int flagNum, Ref<EnemyFlag> enemy) {
    const auto [place, isNew] = d_FlagMonster.emplace(flagNum, enemy);
    if (!isNew)
        Log::Info("can not store into dic----" +
                  (place->second ? place->second->object.name : std::string("none")));
}

Ref<EnemyFlag> Data::getFlagMonster(int flagNum) const {
    const auto found = d_FlagMonster.find(flagNum);
    return found == d_FlagMonster.end() ? nullptr : found->second;
}

void Data::ClearFlagMonsterDir() {
    curFlagNum = 0;
    d_FlagMonster.clear();
}

void Data::ResetLevel() {
    ClearFlagMonsterDir();
    isGameOver = isGameWin = isAttackMode = IsPlayerInSkill = false;
    // Stops the level's clock, which would otherwise lose a lost level once more.
    if (ChapterMgr::self) ChapterMgr::self->GameStart = false;
    // Left set by a level that was broken off, these would keep the next hero from moving or from
    // harm.
    controls.ReleaseAll();
    BeBossComeCamera = BeRabbitComeCamera = isOnBoard = beFlyModel = isNonShowHpTF = false;
    curGroundEnemyBionts.Clear();
    curSkyEnemyBionts.Clear();
    curCages.Clear();
    attracts.Clear();
    curAttakEnemyNum = curAttackBossNum = 0;
}

int Data::AddItemChangedHandler(ItemChange handler) {
    itemChangedHandlers[++lastHandler] = std::move(handler);
    return lastHandler;
}

void Data::RemoveItemChangedHandler(int number) {
    itemChangedHandlers.erase(number);
}

void Data::ItemChangedEvent(int itemId, int nums, const ULogData&) {
    constexpr int firstGoods = 100;  // goods and packs tell nobody
    if (nums == 0 || itemId >= firstGoods) return;
    const std::map<int, ItemChange> told = itemChangedHandlers;
    for (const auto& [number, handler] : told)
        Guard(handler, [] { return std::string("an item-changed handler"); });
}
