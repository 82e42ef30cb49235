#include "core/USDKDataSupport.h"

#include <limits>

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/UDataManager.h"
#include "core/UDataRecords.h"
#include "core/ULogData.h"
#include "core/UPlayerUtils.h"

std::unique_ptr<UDataSupport> UDataSupport::Instance;
bool USDKDataSupport::beGameing = false;

namespace {
constexpr int firstIdWithoutRow = 1000;

std::string CountKey(int itemId) {
    return "SaveItemID_Count" + std::to_string(itemId);
}
std::string LevelKey(int itemId) {
    return "SaveItemID_Level" + std::to_string(itemId);
}

// May be above the highest one: another version may have such levels again.
int StoredLevel(int itemId) {
    return std::max(UPlayerUtils::GetInt(LevelKey(itemId), 0), 0);
}

Ref<UDataItem> RowOf(int itemId) {
    return itemId < firstIdWithoutRow ? UDataManager::GetValueById<UDataItem>(itemId) : nullptr;
}

// No gain turns into a loss by running over.
int Sum(int count, long long change) {
    return static_cast<int>(
        std::clamp<long long>(count + change, 0, std::numeric_limits<int>::max()));
}

void Tell(int itemId, int change) {
    if (Data::self) Data::self->ItemChangedEvent(itemId, change, {});
}
}  // namespace

int USDKDataSupport::PassedGameLevel() {
    return GameDataSave::GetPassChapterI() + 2;
}

int USDKDataSupport::CurrentGameLevel() {
    return beGameing ? Data::self->selectChapterI + 1 : -9999;
}

// Whatever the file says, nobody has less than nothing, and no role is above its highest level.
int USDKDataSupport::GetItemCount(int itemId) {
    return std::max(UPlayerUtils::GetInt(CountKey(itemId), 0), 0);
}
int USDKDataSupport::GetItemLevel(int itemId) {
    const int level = StoredLevel(itemId);
    const Role role = ItemID::GetRole(itemId);
    if (role.roleI < 0 || !RoleDataConfig::self) return level;
    return std::min(level, RoleDataConfig::self->GetRoleMaxLevel(role.roleType, role.roleI));
}

void USDKDataSupport::AddItemCount(int itemId, int addCount) {
    UPlayerUtils::Save(CountKey(itemId), Sum(GetItemCount(itemId), addCount));
    Tell(itemId, addCount);
}

bool USDKDataSupport::UseItemCount(int itemId, int useCount) {
    const int count = GetItemCount(itemId);
    if (count < useCount) return false;
    // A negative use is a gain.
    UPlayerUtils::Save(CountKey(itemId), Sum(count, -static_cast<long long>(useCount)));
    Tell(itemId, useCount);
    return true;
}

void USDKDataSupport::UpgradeItemLevel(int itemId, int levelUp) {
    UPlayerUtils::Save(LevelKey(itemId), Sum(StoredLevel(itemId), levelUp));
}

std::string USDKDataSupport::GetItemName(int itemId) {
    const Ref<UDataItem> row = RowOf(itemId);
    return row ? row->name : std::to_string(itemId) + "_名称";
}

void USDKDataSupport::ShowCurrencyConfirmDialog(int, int, int, float, const std::string&,
                                                std::function<void(bool)> callback) {
    if (callback) callback(true);
}

std::string USDKDataSupportExtra::GetItemDescription(int itemId) {
    const Ref<UDataItem> row = RowOf(itemId);
    return row ? row->describe : std::to_string(itemId) + "描述";
}

std::string USDKDataSupportExtra::GetItemIcon(int itemId) {
    const Ref<UDataItem> row = RowOf(itemId);
    return row ? row->icon : "";
}
