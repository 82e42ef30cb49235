/*
 * Sets up the global state, loads and stores the player's selection, and answers questions about
 * role stats and HP. OnCreate has to run first: it sets Data::self, the tuning rows and the sizes
 * of the record lists that the other methods index. SetLoadData then reads the choices and checks
 * them against those sizes. The rest are helpers: a click lock and waits built on sequences, and a
 * numbered list of handlers that hear of item changes.
 */
#include "core/Data.h"

#include "core/GameDataSave.h"
#include "core/RoleSheet.h"
#include "core/ULogData.h"
#include "core/UPlayerUtils.h"
#include "engine/Layers.h"
#include "engine/Settings.h"

Ref<Data> Data::self;

void Data::OnCreate() {
    self = *this;
    // The chapter count comes before the star list, which takes its size from it, and before
    // SetLoadData, which checks the chosen chapter against it.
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
    // With 5 drivers a stored 4 is kept, while 5 or -1 becomes 0. A count of 0 gives 0 too.
    return saved >= 0 && saved < count ? saved : 0;
}
}  // namespace

void Data::SetLoadData() {
    selectChapterI = SavedChoice("selectChapterI", ChapterMaxNum);
    curPlayerI = SavedChoice("curPlayerI", MaxPlayer);
    curCarI = SavedChoice("curFollowCI", MaxCar);
    // The pet is checked against the tuning rows that were loaded, the driver and vehicle against
    // their fixed maximum.
    curPetI = SavedChoice("curPetI", RabbitPropertys.Count());
    GameDataSave::ReadKept();
    beLogin360 = Settings::GetInt("beLogin360") == 1;
}

void Data::SetSaveData() {
    const Settings::Group group;
    UPlayerUtils::Save("selectChapterI", selectChapterI);
    UPlayerUtils::Save("curPlayerI", curPlayerI);
    UPlayerUtils::Save("curFollowCI", curCarI);
    UPlayerUtils::Save("curPetI", curPetI);
    GameDataSave::SaveKept();
    Settings::SetInt("beLogin360", beLogin360 ? 1 : 0);
}

const PlayerProperty& Data::GetProperty(RoleType roleType, int roleI) const {
    return OfRoster(roleType, PlayerPropertys, CarPropertys, RabbitPropertys)[roleI];
}

// The pointer leads into the list itself, so writes through it change the record. It mustn't be
// held across a new assignment of that list.
Data::SavePlayer* Data::GetSave(RoleType roleType, int roleI) {
    List<SavePlayer>& saves = OfRoster(roleType, _savePlayers, _saveCar, _saveRabbit);
    return roleI >= 0 && roleI < saves.Count() ? &saves[roleI] : nullptr;
}

// Only Hp and Attack are filled from the row; the other fields stay at 0.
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
    // Pets do have records, but this answers 0 for them before looking.
    if (roleType == RoleType::T_Pet) return 0;
    const SavePlayer* const save = GetSave(roleType, roleId);
    return save ? static_cast<float>(save->Hp) : 0;
}

// The first call takes the lock and starts HoldClicks, which opens it again after half a second.
// That wait runs in real time, so buttons come back in a paused game too.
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
    // The time scale is looked at once, when the wait begins. A pause that starts later doesn't
    // switch it to real time.
    if (Clock::timeScale != 0)
        co_await Seconds(delaytime);
    else
        co_await RealSeconds(delaytime);
}

Sequence Data::ClickDelayTime(float delaytime) {
    co_await RealSeconds(delaytime);
}

int Data::AddItemChangedHandler(ItemChange handler) {
    // Numbers begin at 1 and go up with each handler, so a number that was taken off isn't given
    // to a later one.
    itemChangedHandlers[++lastHandler] = std::move(handler);
    return lastHandler;
}

void Data::RemoveItemChangedHandler(int number) {
    itemChangedHandlers.erase(number);
}

void Data::ItemChangedEvent(int itemId, int nums, const ULogData&) {
    constexpr int firstGoods = 100;  // goods and packs tell nobody
    if (nums == 0 || itemId >= firstGoods) return;
    // The round runs over a copy, because a handler may add or remove handlers and so change the
    // map. One that is removed during the round is still called in it.
    const std::map<int, ItemChange> told = itemChangedHandlers;
    for (const auto& [number, handler] : told)
        Guard(handler, [] { return std::string("an item-changed handler"); });
}
