#include "shop/UPayItem.h"

#include "core/Texts.h"
#include "core/UDataSupport.h"
#include "core/UInnerDataManager.h"
#include "core/UPlayerUtils.h"
#include "engine/JsonExtension.h"
#include "shop/UPaymentConfigManager.h"

namespace {
int Int(const std::string& text) {
    int number = 0;
    if (!JsonExtension::ReadInt(text, number)) throw Error("\"" + text + "\" is no whole number");
    return number;
}
std::string Text(float money) {
    return values::Write(&money, values::TypeOf<float>());
}

List<UInternalItem> ParseMaterials(const std::string& text) {
    List<UInternalItem> materials;
    for (const std::string& part : Split(text, '#')) {
        const List<std::string> halves = Split(part, '*');
        if (halves.size() > 1) materials.Add({Int(halves[0]), Int(halves[1])});
    }
    return materials;
}
}  // namespace

UPayRewardInfo UPayRewardInfo::Parse(const std::string& data) {
    const List<std::string> parts = Split(data, '$');
    if (parts.size() < 5) throw Error("\"" + data + "\" is no reward");
    return {static_cast<UPayRewardType>(Int(parts[0])), Int(parts[1]), Int(parts[2]), parts[3],
            parts[4]};
}

void UPayRewardInfo::Give() const {
    switch (type) {
        case UPayRewardType::添加物品:
            UInnerDataManager::ChangeItemCount(itemId, count);
            break;
        case UPayRewardType::升级物品:
            UInnerDataManager::UpgradeItemLevel(itemId, count);
            break;
        case UPayRewardType::保存键值:
            UPlayerUtils::Save(key, value);
            break;
    }
}

UPayItem UPayItem::Parse(const std::string& entry) {
    UPayItem item;
    const List<std::string> fields = Split(entry, '_');
    try {
        item.isBuy = Int(fields.at(0));
        item.count = Int(fields.at(1));
        item.priceInCoin = Int(fields.at(2));
        item.priceInDiamond = Int(fields.at(3));
        if (!fields.at(4).empty()) item.priceInFragments = ParseMaterials(fields[4]);
        item.priceInLess = Int(fields.at(6));
        item.chargeId = Int(fields.at(7));
        item.priceInRMB =
            item.chargeId <= 0 ? -1 : UPaymentConfigManager::charges.at(item.chargeId).money;
        item.giveReward = fields.at(8);
        if (fields.size() > 9) JsonExtension::ReadInt(fields[9], item.id);
    } catch (const std::exception&) {
    }
    return item;
}

List<UPayRewardInfo> UPayItem::GetRewards() const {
    List<UPayRewardInfo> rewards;
    for (const std::string& part : Split(giveReward, '*'))
        if (!part.empty()) rewards.Add(UPayRewardInfo::Parse(part));
    return rewards;
}

void UPayItem::GiveReward() const {
    for (const UPayRewardInfo& reward : GetRewards()) reward.Give();
}

int UPayItem::CompareTo(const UPayItem& other) const {
    return isBuy != other.isBuy ? (isBuy < other.isBuy ? -1 : 1)
                                : (count > other.count) - (count < other.count);
}

std::string UPayItem::ToString() const {
    const std::string less = priceInLess > 0 ? "(" + std::to_string(priceInLess) + ")" : "";
    std::string price;
    if (priceInCoin > 0) price += std::to_string(priceInCoin) + "金币" + less + ";   ";
    if (priceInDiamond > 0) price += std::to_string(priceInDiamond) + "钻石" + less + ";   ";
    for (const UInternalItem& material : priceInFragments)
        price += "材料：" + UDataSupport::Instance->GetItemName(material.itemId) + " * " +
                 std::to_string(material.Count) + "；";
    if (chargeId > 0) price += "￥" + Text(priceInRMB) + "(计费点" + std::to_string(chargeId) + ")";
    struct Words {
        const char *before, *unit;
    };
    static constexpr Words words[] = {{"升级 ", "级"}, {"购买 ", "个"}, {"一键满级 ", "级"}};
    const Words& word = words[std::clamp(isBuy, 0, 2)];
    return word.before + std::to_string(count) + word.unit +
           (price.empty() ? "免费" : "需要" + price);
}

void UPayConfigItem::Init() {
    datas.clear();
    for (const std::string& entry : Split(content, '|')) datas.Add(UPayItem::Parse(entry));
    std::stable_sort(datas.begin(), datas.end(),
                     [](const UPayItem& a, const UPayItem& b) { return a.CompareTo(b) < 0; });
}
