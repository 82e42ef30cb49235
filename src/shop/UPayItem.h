// The price table's records. data/CFG/UDatapayConfig.json explains how its rows are written.
#pragma once

#include <string>

#include "engine/List.h"

// What a price is for: the next level, a number of pieces, or the highest level at once.
enum class UDealPayReason { 升级 = 0, 购买 = 1, 一键满级 = 2 };
enum class UPayRewardType { 添加物品 = 1, 升级物品 = 2, 保存键值 = 3 };

struct UInternalItem {
    int itemId = 0, Count = 0;
};

// A price in money, as the store knows it.
struct UChargeItem {
    int cId = 0;
    float money = 0;
    std::string desc;
    bool isGift = false;
};

struct UPayRewardInfo {
    UPayRewardType type{};
    int itemId = -1, count = -1;
    std::string key, value;  // of a stored setting

    // Throws an Error when a part is missing or no number.
    static UPayRewardInfo Parse(const std::string& data);
    void Give() const;
};

// What one step costs and brings.
struct UPayItem {
    int id = -2;
    int isBuy = 0;  // a UDealPayReason
    int count = 0;  // bought, or the level that is reached
    int priceInCoin = 0, priceInDiamond = 0;
    List<UInternalItem> priceInFragments;
    float priceInRMB = 0;  // -1: not for money
    int priceInLess = 0;
    int chargeId = 0;  // 0: not for money
    std::string giveReward;

    // What can't be read ends the entry there: the fields before it count.
    static UPayItem Parse(const std::string& entry);
    List<UPayRewardInfo> GetRewards() const;
    void GiveReward() const;
    int CompareTo(const UPayItem& other) const;
    std::string ToString() const;
};

struct UPayConfigItem {
    int itemId = 0;
    std::string content;
    List<UPayItem> datas;

    void Init();  // from the content
};

struct UPayConfigs {
    List<UPayConfigItem> items;
    List<UChargeItem> charges;
};
