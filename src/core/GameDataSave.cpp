/*
 * Keeps progress in two places: owned roles, levels and passed chapters are counts and levels in
 * the item store, while HP records, stars and registered variables are settings under their own
 * keys. ReadGameData first makes sure that the first role of each roster and the first chapter are
 * there, then fills the records and stars in Data, and last runs the followers. Data::OnCreate has
 * to come before it, since the lists to fill get their sizes there. Changes to records and stars
 * stay in memory until the matching save method runs.
 */
#include "core/GameDataSave.h"

#include "core/Data.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "core/UPlayerUtils.h"
#include "engine/Settings.h"

namespace {
constexpr int chapterCounter = static_cast<int>(ItemEnum::GameLevel);

UDataSupport& Store() {
    return *UDataSupport::Instance;
}

// The store only adds, so the difference is added: to get from 5 to 3 it adds -2.
void SetCount(int itemId, int count) {
    Store().AddItemCount(itemId, count - Store().GetItemCount(itemId));
}

// Where the HP records of each roster are stored.
struct Roster {
    RoleType roleType;
    const char* key;
    int count;
};
// The counts equal the sizes that Data::OnCreate gives the record lists, which is why the loops
// below use GetSave without a check for null. The names are part of the stored keys; another name
// would no longer find the old records.
constexpr Roster rosters[] = {{RoleType::T_Sheep, "Player", Data::MaxPlayer},
                              {RoleType::T_Car, "Car", Data::MaxCar},
                              {RoleType::T_Pet, "Rabbit", Data::MaxRabbit}};

// Driver 0 has its HP under "Player0Hp".
std::string Key(const Roster& roster, int roleI, const char* field) {
    return roster.key + std::to_string(roleI) + field;
}

std::string StarsKey(int chapterI) {
    return "chapter" + std::to_string(chapterI) + "Stars";
}

// What others keep.
struct Kept {
    std::function<void()> read, save;
};
std::vector<Kept>& AllKept() {
    static std::vector<Kept> all;
    return all;
}
std::vector<void (*)()>& Followers() {
    static std::vector<void (*)()> all;
    return all;
}

// Reads one record and fits it to the present tuning. With a full HP of 120 now, a stored 100 of
// 100 becomes 120, 80 of 100 stays 80, and 200 of 300 is cut to 120. A role that isn't owned drops
// its stored HP for the full HP of level 1.
void ReadRecord(const Roster& roster, int roleI) {
    Data::SavePlayer& save = *Data::self->GetSave(roster.roleType, roleI);
    const int level = GameDataSave::GetLevel(roster.roleType, roleI);
    const int fullHp = GameDataSave::GetRoleMaxHp(roster.roleType, roleI, level);
    save.Hp = UPlayerUtils::GetInt(Key(roster, roleI, "Hp"), roleI == 0 ? fullHp : 0);
    save.MaxHp = UPlayerUtils::GetInt(Key(roster, roleI, "MaxHp"), roleI == 0 ? save.Hp : 0);
    if (roster.roleType == RoleType::T_Sheep)
        save.beTry = UPlayerUtils::GetInt(Key(roster, roleI, "beTry"), 0);
    if (!GameDataSave::BeHas(roster.roleType, roleI))
        return GameDataSave::InitRoleHp(roster.roleType, roleI);
    // An older version may have tuned the role otherwise, or kept no record of it. Who was whole
    // still is.
    save.Hp = save.Hp >= save.MaxHp ? fullHp : std::clamp(save.Hp, 0, fullHp);
    // Set last, because the comparison above still needs the stored maximum.
    save.MaxHp = fullHp;
}
}  // namespace

bool GameDataSave::Keep(std::function<void()> read, std::function<void()> save) {
    AllKept().push_back({std::move(read), std::move(save)});
    return true;
}
// The reader and writer hold the key's pointer and a reference to the variable, so both have to
// live as long as the program: a string literal and a static variable.
bool GameDataSave::Keep(const char* key, int& value) {
    return Keep([=, &value] { value = UPlayerUtils::GetInt(key, 0); },
                [=, &value] { UPlayerUtils::Save(key, value); });
}
bool GameDataSave::Keep(const char* key, bool& value) {
    return Keep([=, &value] { value = UPlayerUtils::GetInt(key, 0) == 1; },
                [=, &value] { UPlayerUtils::Save(key, value ? 1 : 0); });
}

void GameDataSave::ReadKept() {
    for (const Kept& each : AllKept()) each.read();
}
void GameDataSave::SaveKept() {
    const Settings::Group group;
    for (const Kept& each : AllKept()) each.save();
}

bool GameDataSave::OnRead(void (*next)()) {
    Followers().push_back(next);
    return true;
}

// The order matters. ReadRoleProperty asks which roles are owned and at which level, so the free
// first roles have to be granted before it. Followers come last, in the order they were added, and
// find everything read.
void GameDataSave::ReadGameData() {
    const Settings::Group group;
    for (const RoleType roleType : {RoleType::T_Sheep, RoleType::T_Car, RoleType::T_Pet})
        if (!BeHas(roleType, 0)) BuyItem(ItemID::GetRoleItemID(roleType, 0));
    GetPassChapterI();  // opens the first chapter of a new game
    ReadRoleProperty();
    ReadChapterStars();
    for (void (*const next)() : Followers()) next();
}

int GameDataSave::GetLevel(RoleType roleType, int roleI) {
    return Store().GetItemLevel(ItemID::GetRoleItemID(roleType, roleI));
}

bool GameDataSave::BeHas(int itemId) {
    return Store().GetItemCount(itemId) > 0;
}
bool GameDataSave::BeHas(RoleType roleType, int roleI) {
    return BeHas(ItemID::GetRoleItemID(roleType, roleI));
}

// A piece that belongs to no role counts as useful, and so does one whose role isn't owned yet.
// For an owned role, only a driver still needs pieces, up to and including the level of
// advancement.
bool GameDataSave::IsOfUse(ItemEnum piece) {
    const auto [roleType, roleI] = ItemID::GetRoleOfPiece(ItemID::GetItemID(piece));
    if (roleI < 0 || !BeHas(roleType, roleI)) return true;
    return roleType == RoleType::T_Sheep &&
           GetLevel(roleType, roleI) <= RoleDataConfig::levelOfAdvancement;
}

List<ItemEnum> GameDataSave::OfUse(const List<ItemEnum>& kinds) {
    List<ItemEnum> useful;
    std::copy_if(kinds.begin(), kinds.end(), std::back_inserter(useful), IsOfUse);
    return useful.IsEmpty() ? kinds : useful;
}

void GameDataSave::BuyItem(int itemId) {
    Store().AddItemCount(itemId, 1);
}

void GameDataSave::BuyRole(ItemEnum item) {
    const Role role = ItemID::GetRole(ItemID::GetItemID(item));
    if (role.roleI >= 0) BuyRole(role.roleType, role.roleI);
}

// The level is read again after the raise, so the answer is about the new level.
bool GameDataSave::AddLevel(RoleType roleType, int roleI) {
    Store().UpgradeItemLevel(ItemID::GetRoleItemID(roleType, roleI), 1);
    return GetLevel(roleType, roleI) >= RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
}

void GameDataSave::AddMaxLevel(RoleType roleType, int roleI) {
    const int missing =
        RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI) - GetLevel(roleType, roleI);
    // A role that already stands above its maximum gets 0 levels, not a negative number.
    Store().UpgradeItemLevel(ItemID::GetRoleItemID(roleType, roleI), std::max(missing, 0));
}

// Gives the index of the last passed chapter. The counter is 1 in a new game, which gives -1; a
// counter of 4 gives 2 when there are enough chapters. A counter of 0 or less is first set to 1 in
// the store, so this call can write as well as read.
int GameDataSave::GetPassChapterI() {
    if (Store().GetItemCount(chapterCounter) <= 0) SetCount(chapterCounter, 1);
    // Gifts, and versions with more chapters, may count further than the map goes.
    return std::min(Store().GetItemCount(chapterCounter), Data::self->ChapterMaxNum) - 2;
}

// The counter never goes down. At 4 of 10 chapters a plain call makes it 5, addTo with 7 makes it
// 7, and addTo with 2 leaves 4. A counter of 12 stays 12.
void GameDataSave::AddPassChapterI(int num, bool addTo) {
    const int most = Data::self->ChapterMaxNum;
    const int count = Store().GetItemCount(chapterCounter);
    // Who has won more chapters than there are now keeps them.
    SetCount(chapterCounter, std::max(count, std::min(addTo ? num : count + 1, most)));
}

int GameDataSave::GetRoleMaxHp(RoleType roleType, int roleI, int lv) {
    return Data::self->GetProperty(roleType, roleI).GetHp(lv);
}

// This is always the HP of level 1, whatever level the role has. A role without a record is passed
// over.
void GameDataSave::InitRoleHp(RoleType roleType, int roleI) {
    if (Data::SavePlayer* const save = Data::self->GetSave(roleType, roleI))
        save->Hp = save->MaxHp = GetRoleMaxHp(roleType, roleI, 1);
}

void GameDataSave::ReadRoleProperty() {
    for (const Roster& roster : rosters)
        for (int roleI = 0; roleI < roster.count; ++roleI) ReadRecord(roster, roleI);
}

void GameDataSave::SaveRoleProperty() {
    const Settings::Group group;
    for (const Roster& roster : rosters) {
        for (int roleI = 0; roleI < roster.count; ++roleI) {
            const Data::SavePlayer& save = *Data::self->GetSave(roster.roleType, roleI);
            UPlayerUtils::Save(Key(roster, roleI, "Hp"), save.Hp);
            UPlayerUtils::Save(Key(roster, roleI, "MaxHp"), save.MaxHp);
            if (roster.roleType == RoleType::T_Sheep)
                UPlayerUtils::Save(Key(roster, roleI, "beTry"), save.beTry);
        }
    }
}

// Clearing means healing: drivers and vehicles get the full HP of their present level, pets are
// left alone. Nothing is stored until SaveRoleProperty runs.
void GameDataSave::ClearRoleProperty() {
    for (const Roster& roster : rosters) {
        if (roster.roleType == RoleType::T_Pet) continue;
        for (int roleI = 0; roleI < roster.count; ++roleI) {
            Data::SavePlayer& save = *Data::self->GetSave(roster.roleType, roleI);
            save.Hp = save.MaxHp =
                GetRoleMaxHp(roster.roleType, roleI, GetLevel(roster.roleType, roleI));
        }
    }
}

void GameDataSave::ReadChapterStars() {
    List<int>& stars = Data::self->chapterStars;
    for (int i = 0; i < stars.Count(); ++i) stars[i] = UPlayerUtils::GetInt(StarsKey(i), 0);
}

void GameDataSave::SaveChapterStars() {
    const Settings::Group group;
    const List<int>& stars = Data::self->chapterStars;
    for (int i = 0; i < stars.Count(); ++i) UPlayerUtils::Save(StarsKey(i), stars[i]);
}

// Unlike ClearRoleProperty, this stores the cleared values at once.
void GameDataSave::ClearChapterStars() {
    std::fill(Data::self->chapterStars.begin(), Data::self->chapterStars.end(), 0);
    SaveChapterStars();
}
