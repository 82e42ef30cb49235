#include "shop/UPaymentConfigManager.h"

#include <nlohmann/json.hpp>

#include "core/Texts.h"
#include "engine/AtWorldsEnd.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "platform/USDKManager.h"
#include "platform/USDKUtils.h"

using Json = nlohmann::json;

std::map<int, UPayConfigItem> UPaymentConfigManager::configs;
std::map<int, UChargeItem> UPaymentConfigManager::charges;
std::map<int, UPayItem> UPaymentConfigManager::_payItems;

namespace {
bool isLoaded = false;

// The next start may be one for another store.
[[maybe_unused]] const bool isForgotten = AtWorldsEnd([] {
    isLoaded = false;
    UPaymentConfigManager::configs.clear();
    UPaymentConfigManager::charges.clear();
    UPaymentConfigManager::_payItems.clear();
});

template <class Row, class Read>
void ReadRows(const Json& json, const char* name, List<Row>& rows, const Read& read) {
    const Json* const array = JsonExtension::optArray(json, name);
    if (!array) return;
    for (const Json& row : *array)
        if (row.is_object()) rows.Add(read(row));
}

UChargeItem ReadCharge(const Json& row) {
    UChargeItem charge;
    charge.cId = JsonExtension::optInt(row, "cId", 0);
    ParseNumber(Trimmed(JsonExtension::optString(row, "money")), charge.money);
    charge.desc = JsonExtension::optString(row, "desc");
    charge.isGift = JsonExtension::optInt(row, "isGift", 0) > 0;
    return charge;
}

UPayConfigItem ReadRow(const Json& row) {
    UPayConfigItem item;
    item.itemId = JsonExtension::optInt(row, "itemId", 0);
    const auto content = row.find("content");
    if (content != row.end() && !content->is_null()) item.content = JsonExtension::TextOf(*content);
    return item;
}
}  // namespace

// Some stores have prices of their own.
std::string UPaymentConfigManager::ReadTable() {
    const std::string table = "CFG/UDatapayConfig", ending = ".json";
    const std::string channel = LowerCase(USDKUtils::UChannelID::Current());
    for (const std::string& path :
         {table + "-v" + channel, table + "-v" + USDKManager::Instance()->scriptDefineSymbol}) {
        if (!Resources::Has(path + ending)) continue;
        const std::string text = Resources::Text(path + ending);
        if (!text.empty()) return text;
    }
    return Resources::Has(table + ending) ? Resources::Text(table + ending) : "";
}

void UPaymentConfigManager::Initialize() {
    if (isLoaded) return;
    Log::Info("Initialize");
    UPayConfigs table;
    if (!Parse(ReadTable(), table)) {
        Log::Error("计费表加载失败，请检查配置文件(CFG//UDatapayConfig)是否存在或者是否有效");
        return;
    }
    isLoaded = true;
    // First: the rows take their prices in money from them.
    for (const UChargeItem& charge : table.charges) charges[charge.cId] = charge;
    for (UPayConfigItem& row : table.items) {
        row.Init();
        for (const UPayItem& entry : row.datas)
            if (entry.id >= 0) _payItems[entry.id] = entry;
        configs[row.itemId] = std::move(row);
    }
}

bool UPaymentConfigManager::Parse(const std::string& content, UPayConfigs& table) {
    const Json json = JsonExtension::Parse(content);
    if (json.is_null()) return false;
    ReadRows(json, "items", table.items, ReadRow);
    ReadRows(json, "charges", table.charges, ReadCharge);
    return true;
}

const UPayConfigItem* UPaymentConfigManager::GetPayConfig(int itemId) {
    const auto row = configs.find(itemId);
    return row == configs.end() ? nullptr : &row->second;
}

const UPayItem* UPaymentConfigManager::GetPayConfigItem(int itemId, int count,
                                                        UDealPayReason reason, bool forceMath) {
    const UPayConfigItem* const row = GetPayConfig(itemId);
    if (!row) return nullptr;
    const UPayItem* last = nullptr;
    for (const UPayItem& entry : row->datas) {
        if (entry.isBuy != static_cast<int>(reason)) continue;
        last = &entry;
        if (forceMath ? entry.count == count : entry.count >= count) return last;
    }
    // Nobody is offered more diamonds or coins than the largest pack.
    constexpr int diamond = 1, coin = 2;
    return !forceMath && (itemId == diamond || itemId == coin) ? last : nullptr;
}
