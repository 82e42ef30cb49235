/*
 * Counts videos towards a role and offers a free level for one. Watch and WatchForLevel start a
 * video and do their work in its callback; Count adds one, and grants the role once Missing
 * reaches zero. Each also passes RewardEntry text that names the role by its item id.
 */
#include "shop/RoleVideos.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/Notices.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "platform/RewardEntry.h"

// Needed less watched: 5 and 3 give 2. Zero or less means that the role is earned.
int RoleVideos::Missing(RoleType roleType, int roleI) {
    const RoleDataConfig& config = *RoleDataConfig::self;
    return config.GetUnLockCost(roleType, roleI).watchVideoTime -
           config.GetRoleWatchVideoTimes(roleType, roleI);
}

void RoleVideos::Watch(RoleType roleType, int roleI, std::function<void()> redraw) {
    // Copies its arguments, since the video ends after Watch has returned. Count must run before
    // Missing, or the last video would still look like one to go.
    const auto count = [=] {
        Notices::say(Count(roleType, roleI));
        if (redraw && Missing(roleType, roleI) > 0) redraw();
    };
    const int role = ItemID::GetRoleItemID(roleType, roleI);
    ADManager::instance->SetControlWatchVideo(
        WatchVideoType::载具购买,
        roleI == carThatTurnsIntoRobot ? ADSite::战神机甲 : ADSite::机甲霸王龙, false, count, false,
        RewardEntry{RewardEntry::countsRoleVideo, role, 1}.Write());
}

std::string RoleVideos::Count(RoleType roleType, int roleI) {
    RoleDataConfig::self->AddRoleWatchVideoTimes(roleType, roleI);
    const std::string name =
        UDataSupport::Instance->GetItemName(ItemID::GetRoleItemID(roleType, roleI));
    // Read after the new video was added: the fifth of 5 gives 0 and goes on to the grant.
    const int missing = Missing(roleType, roleI);
    if (missing > 0) return "观看视频成功，再观看" + std::to_string(missing) + "次可获得" + name;
    GameDataSave::BuyRole(roleType, roleI);
    return "观看视频成功，恭喜获得" + name;
}

// Needs all three: a level below levelOfAdvancement, a video ready, and a result of zero or less
// from CheckRoleCanFreeUpgrade.
bool RoleVideos::HasFreeLevel(RoleType roleType, int roleI) {
    return GameDataSave::GetLevel(roleType, roleI) < RoleDataConfig::levelOfAdvancement &&
           ADManager::instance->CheckHasADByServer(ADSite::免费升级) &&
           ADManager::instance->CheckRoleCanFreeUpgrade(roleType, roleI) <= 0;
}

void RoleVideos::WatchForLevel(RoleType roleType, int roleI, std::function<void()> action) {
    const auto raise = [=] {
        // The free upgrade is recorded before the level rises, and action runs last, so that it
        // sees the new level.
        ADManager::instance->SetRoleFreeUpgrade(roleType, roleI);
        Data::self->UPRoleLv(roleType, roleI, false);
        Notices::say("观看成功，免费升级了一次！");
        if (action) action();
    };
    const int role = ItemID::GetRoleItemID(roleType, roleI);
    // Two entries joined by a comma, one for the raised level and one for the used free upgrade,
    // matching the two steps in raise.
    ADManager::instance->SetWatchVideo(
        ADSite::免费升级, raise,
        RewardEntry{RewardEntry::raisesLevel, role, 1}.Write() + "," +
            RewardEntry{RewardEntry::usesUpFreeLevel, role, 1}.Write());
}
