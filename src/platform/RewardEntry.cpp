/*
 * Turns rewards between their text form and entries, and grants them to the player. Read takes one
 * text, ReadAll and ReadList gather those it accepts, and Write and WriteList go the other way.
 * GrantAll passes each entry to one Grants object, which changes the game's data by the entry's
 * type and gathers the lines to show in tip.
 */
#include "platform/RewardEntry.h"

#include <nlohmann/json.hpp>

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/Texts.h"
#include "core/UInnerDataManager.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"
#include "framework/ULanguageInf.h"
#include "platform/UTarvik.h"
#include "shop/FreeHunts.h"
#include "shop/LitPictures.h"
#include "shop/PaymentConfig.h"
#include "shop/RoleVideos.h"
#include "shop/VideoGift.h"

namespace {
class Grants {
  public:
    // A count of 0 or less grants nothing, whatever the type, so even the kinds that don't use the
    // number need a positive one. A type that matches no branch is passed over. The last two kinds
    // need an item that stands for a role, hence the check of roleI before them.
    void Add(const RewardEntry& reward) {
        if (reward.count <= 0) return;
        if (reward.type == RewardEntry::addsItem) AddItem(reward);
        if (reward.type == RewardEntry::raisesLevel) RaiseLevel(reward);
        if (reward.type == RewardEntry::opensLevels) OpenLevels(reward.count);
        if (reward.type == RewardEntry::lightsPicture) LightPicture(reward.itemId);
        if (reward.type == RewardEntry::countsHuntVideo)
            tip += FreeHunts::AddVideo(reward.itemId) + "\n";
        if (reward.type == RewardEntry::usesUpDouble)
            ADManager::instance->SetGameSuccessDouble(reward.itemId);
        if (reward.type == RewardEntry::usesUpVideoGift) VideoGift::UseUp();
        const Role role = ItemID::GetRole(reward.itemId);
        if (role.roleI < 0) return;
        if (reward.type == RewardEntry::countsRoleVideo)
            tip += RoleVideos::Count(role.roleType, role.roleI) + "\n";
        if (reward.type == RewardEntry::usesUpFreeLevel)
            ADManager::instance->SetRoleFreeUpgrade(role.roleType, role.roleI);
    }
    std::string tip;

  private:
    void AddItem(const RewardEntry& reward) {
        const std::string name = UInnerDataManager::GetItemName(reward.itemId);
        if (name.empty()) return Log::Warning("there is no item " + std::to_string(reward.itemId));
        tip += words.getAddItemTip(reward.itemId, name, reward.count) + "\n";
        // A role comes with its strength, and a pack with what is in it.
        PaymentConfig::GetItemBuyBack(reward.itemId, reward.count);
    }
    void RaiseLevel(const RewardEntry& reward) {
        const std::string name = UInnerDataManager::GetItemName(reward.itemId);
        if (!name.empty()) tip += words.getUpgradeTip(reward.itemId, name, reward.count) + "\n";
        const Role role = ItemID::GetRole(reward.itemId);
        // An item that is no role has no cap here and takes the whole count.
        if (role.roleI < 0) return UInnerDataManager::UpgradeItemLevel(reward.itemId, reward.count);
        // Levels still open to the role. With a maximum of 10, level 8 and a count of 5, missing
        // is 2 and the role rises by 2; at level 10 it is 0 and nothing changes.
        const int missing = RoleDataConfig::self->GetRoleMaxLevel(role.roleType, role.roleI) -
                            GameDataSave::GetLevel(role.roleType, role.roleI);
        if (missing <= 0) return;
        UInnerDataManager::UpgradeItemLevel(reward.itemId, std::min(reward.count, missing));
        Data::self->UpdateLvRoleHp(role.roleType, role.roleI, false);
        Data::self->ShowUpdateUI();
    }
    // The number is the highest level to open, not how many. One that is already reached changes
    // nothing and adds no line.
    void OpenLevels(int last) {
        if (last <= UInnerDataManager::MaxLevel()) return;
        UInnerDataManager::OpenLevel(last);
        tip += words.getOpenLevelTip(last) + "\n";
    }
    void LightPicture(int role) {
        LitPictures::Add(static_cast<ItemEnum>(role));
        tip += UInnerDataManager::GetItemName(role) + "又点亮了一格！\n";
    }

    ULanguageInf& words = UTarvik::getLangugae();
};
}  // namespace

// "1_2_100" gives type 1, item 2 and count 100; "1_2" gives none, and parts after the third are
// ignored.
std::optional<RewardEntry> RewardEntry::Read(const std::string& text) {
    const List<std::string> parts = Split(text, '_');
    if (parts.Count() < 3) return std::nullopt;
    RewardEntry entry;
    ParseNumber(parts[0], entry.type);
    ParseNumber(parts[1], entry.itemId);
    ParseNumber(parts[2], entry.count);
    return entry;
}

std::vector<RewardEntry> RewardEntry::ReadAll(const nlohmann::json& reply) {
    std::vector<RewardEntry> entries;
    const nlohmann::json* const list = JsonExtension::optArray(reply, "data");
    if (!list) return entries;
    for (const nlohmann::json& each : *list)
        if (const auto entry = Read(JsonExtension::TextOf(each))) entries.push_back(*entry);
    return entries;
}

std::vector<RewardEntry> RewardEntry::ReadList(const std::string& texts) {
    std::vector<RewardEntry> entries;
    for (const std::string& each : Split(texts, ','))
        if (const auto entry = Read(each)) entries.push_back(*entry);
    return entries;
}

std::string RewardEntry::Write() const {
    return std::to_string(type) + "_" + std::to_string(itemId) + "_" + std::to_string(count);
}

std::string RewardEntry::WriteList(const List<GameItemData>& items) {
    std::string texts;
    // The comma goes before each entry but the first: item 2 by 100 and item 3 by 1 give
    // "1_2_100,1_3_1".
    for (const GameItemData& each : items)
        texts += (texts.empty() ? "" : ",") +
                 RewardEntry{addsItem, static_cast<int>(each.itemEnum), each.itemNum}.Write();
    return texts;
}

std::string RewardEntry::GrantAll(const std::vector<RewardEntry>& rewards) {
    // Has to live until the loop is over, since it holds the writes of all grants together.
    const Settings::Group together;
    Grants grants;
    for (const RewardEntry& reward : rewards) grants.Add(reward);
    return grants.tip;
}
