/*
 * Checks the price table from the text of its rows to the goods that reach the player. The first
 * tests feed small rows through Use to pin down parsing and look-up; later ones load the game's
 * own table with Initialize and compare it with what the shop displays. Grants are run through
 * PaymentConfig and read back from the world's counts, also after a restart. The last test covers
 * Till, which must refuse a cost that is not positive.
 */
#include "core/GameDataSave.h"
#include "core/GameWorld.h"
#include "core/ShopManager.h"
#include "shop/GiftPacks.h"
#include "shop/PaymentConfig.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "shop/UPaymentConfigManager.h"

using enum UDealPayReason;

namespace {
constexpr int coin = 2, vehicle = 21;

void Use(const std::string& item, const std::string& content) {
    UPayConfigItem row;
    row.itemId = std::stoi(item);
    row.content = content;
    row.Init();
    // Replaces this item's row in the shared table, so a look-up sees only the entries given in
    // `content`.
    UPaymentConfigManager::configs[row.itemId] = row;
}
}  // namespace

TEST(Prices, RowsAreReadFieldByField) {
    GameWorld world;
    UPaymentConfigManager::charges[7] = {7, 6.5f, "", false};
    // Entries are split at | and fields at _, and they come out sorted by reason, then count,
    // whatever their order here. The fields start with reason, count, coins, diamonds and
    // materials, where the part "x" is dropped and its neighbours stay. The eighth field names a
    // charge: 7 gives 6.5 from the line above, 0 gives -1. The last entry breaks off at its fourth
    // field, so its price in money stays 0.
    Use("21",
        "1_1_0_300_40*10#x#41*5_0_0_0_1$21$1$$|0_2_500_0__0_0_0_2$21$1$$|"
        "2_10_0_0__0_0_7_2$21$9$$_5|1_3_4_x_never_read");
    const UPayConfigItem* const row = UPaymentConfigManager::GetPayConfig(vehicle);
    ASSERT_EQ(row->datas.Count(), 4);
    EXPECT_EQ(row->datas[0].ToString(), "升级 2级需要500金币;   ");
    EXPECT_EQ(row->datas[1].ToString(),
              "购买 1个需要300钻石;   材料：吉普碎片 * 10；材料：摩托碎片 * 5；");
    EXPECT_EQ(row->datas[1].priceInRMB, -1);
    EXPECT_EQ(row->datas[2].priceInCoin, 4) << "what stands before a fault counts";
    EXPECT_EQ(row->datas[2].priceInRMB, 0);
    EXPECT_EQ(row->datas[3].priceInRMB, 6.5f);
    EXPECT_EQ(row->datas[3].id, 5);

    UPayItem gift;
    gift.giveReward = "1$2$1000$$*3$0$0$gift$1";
    // Rewards are split at * and their fields at $: the first is 1000 of item 2, the coins.
    gift.GiveReward();
    EXPECT_EQ(world.Count(ItemEnum::Coin), 1000);
}

TEST(Prices, ALookUpFindsTheNextLargerPack) {
    const GameWorld world;
    struct Case {
        int item, count;
        bool isExact;
        int found;  // 0: none
    };
    // The larger pack comes first in the text, so the results do not hang on the order of entries.
    // Asked for 500, more than any pack holds, coins fall back to the 300 while the vehicle finds
    // nothing.
    for (const char* const item : {"2", "21"}) Use(item, "1_300_1_0__0_0_0_|1_100_1_0__0_0_0_");
    for (const Case& each :
         {Case{coin, 200, false, 300}, Case{coin, 500, false, 300}, Case{vehicle, 500, false, 0},
          Case{vehicle, 200, false, 300}, Case{coin, 200, true, 0}, Case{coin, 100, true, 100},
          Case{999, 1, false, 0}}) {
        const UPayItem* const entry =
            UPay::GetPayConfigItem(each.item, each.count, 购买, each.isExact);
        EXPECT_EQ(entry ? entry->count : 0, each.found) << each.item << ", " << each.count;
        EXPECT_FALSE(UPay::GetPayConfigItem(each.item, each.count, 升级, each.isExact));
    }
}

TEST(Prices, EveryRowOfTheGameCanBeSoldAndGranted) {
    const GameWorld world;
    UPaymentConfigManager::Initialize();
    for (const auto& [item, row] : UPaymentConfigManager::configs)
        for (const UPayItem& entry : row.datas) {
            EXPECT_NE(PaymentConfig::GetPayItem(entry, UPayType::无).payType, UPayType::无) << item;
            EXPECT_NO_THROW(entry.GetRewards()) << item;
        }
    std::vector<int> sold{6, 7, 110, 111, 112, 113, 114, 115, 116, 117, 119, 120, 121, 122, 123};
    for (const auto& [first, last] : {std::pair(40, 48), std::pair(60, 65), std::pair(70, 73)})
        for (int item = first; item <= last; ++item) sold.push_back(item);
    for (const int item : sold) EXPECT_TRUE(UPay::GetPayConfigItem(item, 1, 购买, true)) << item;
}

TEST(Prices, TheShopShowsWhatItTakesAndGivesWhatItShows) {
    const GameWorld world;
    UPaymentConfigManager::Initialize();
    const ShopManager& shop = *ShopManager::Instance;
    int shown = 0;
    for (const auto& rows : {shop._goldShopItemDatas, shop._diamondShopItemDatas})
        for (const CostDatas& row : rows) {
            if (row.costItemEnum == ItemEnum::视频) continue;
            const bool isMoney = row.costItemEnum == ItemEnum::元;
            // A pack sold for money is looked up as one piece whatever it holds, while one sold
            // for diamonds is looked up by the number of goods.
            const UPayItem* const entry = UPay::GetPayConfigItem(
                static_cast<int>(row.buyItemId), isMoney ? 1 : row.buyNums, 购买, true);
            ASSERT_TRUE(entry) << row.buyNums;
            if (isMoney)
                EXPECT_GT(entry->priceInRMB, 0) << row.buyNums;
            else
                EXPECT_EQ(entry->priceInDiamond, row.costNum) << row.buyNums;
            EXPECT_EQ(entry->GetRewards()[0].count, row.buyNums);
            ++shown;
        }
    // Guards against a loop that skips every row and so checks nothing.
    EXPECT_EQ(shown, 5);
    for (const ShopManager::GiftData& gift : shop._giftItemDatas) {
        const int item = static_cast<int>(gift.giftId);
        const UPayItem* const entry = UPay::GetPayConfigItem(item, 1, 购买, true);
        ASSERT_TRUE(entry) << item;
        const bool isMoney = gift.giftCostData.costItemEnum == ItemEnum::元;
        EXPECT_GT(entry->priceInRMB, 0) << item;
        EXPECT_TRUE(isMoney || entry->priceInDiamond == gift.giftCostData.costNum) << item;
    }
    for (const auto& [pack, words] : {std::pair(ItemEnum::超级机甲合体, "五辆载具"),
                                      std::pair(ItemEnum::犀犀王大联盟, "五位驾驶员"),
                                      std::pair(ItemEnum::zazu合体, "三只恐龙")}) {
        const RolePack& held = RolePack::Of(pack);
        // Both ends belong to the pack, so a difference of 4 means five roles and 2 means three.
        EXPECT_EQ(held.lastRole - held.firstRole, pack == ItemEnum::zazu合体 ? 2 : 4) << words;
        EXPECT_TRUE(
            USDKDataSupportExtra::GetItemDescription(static_cast<int>(pack)).starts_with(words));
    }
}

TEST(Prices, WhatWasBoughtIsGrantedOnce) {
    GameWorld world;
    GameDataSave::ReadGameData();
    for (int times = 0; times < 2; ++times) {
        PaymentConfig::GetItemGift(123, 1, false);
        PaymentConfig::GetItemGift(6, 1, false);
        PaymentConfig::GetItemGift(26, 1, false);
        EXPECT_EQ(world.Count(ItemEnum::Coin), 88888);
        EXPECT_EQ(world.Count(ItemEnum::Diamond), 330);
        EXPECT_EQ(world.Count(ItemEnum::霸王龙), 1);
        EXPECT_EQ(world.Count(ItemEnum::阿木木), 1);
        // The second round grants the same items after a restart, and the counts must not grow:
        // what was granted has to be remembered in the save.
        world.Restart();
        GameDataSave::ReadGameData();
    }
    PaymentConfig::GetItemGift(116, 2, true);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 330);
    // With true as the last argument nothing was added. With false, two packs of 180 diamonds are:
    // 330 + 360 = 690.
    PaymentConfig::GetItemGift(116, 2, false);
    EXPECT_EQ(world.Count(ItemEnum::Diamond), 690);
    EXPECT_EQ(PaymentConfig::GetItemBuyBack(coin, 500), "金币X500");
    EXPECT_EQ(PaymentConfig::GetItemBuyBack(12, 1), "朵可");
    // The role is already owned after the line above, so there is nothing left to give back or to
    // name.
    EXPECT_EQ(PaymentConfig::GetItemBuyBack(12, 1), "");
}

TEST(Prices, WhoIsShortIsOfferedAPackThatHoldsWhatItSays) {
    const GameWorld world;
    UPaymentConfigManager::Initialize();
    struct Case {
        int currency, missing, pack;
        float money;
        int amount;
    };
    // The 60000 coins of pack 114 must exceed what is missing: at 59999 it is offered, at exactly
    // 60000 the next pack is.
    for (const Case& each : {Case{1, 99999, 116, 2, 180}, Case{coin, 59999, 114, 6, 60000},
                             Case{coin, 60000, 115, 18, 200000}}) {
        EXPECT_EQ(Data::GetPayChargeID(each.currency, each.missing), each.pack);
        const UPayItem* const entry = UPay::GetPayConfigItem(each.pack, 1, 购买, true);
        ASSERT_TRUE(entry);
        const PaymentData price = PaymentConfig::GetPayItem(*entry, UPayType::无);
        EXPECT_EQ(price.payItemId, 1000);
        EXPECT_EQ(price.payPrice, each.money);
        EXPECT_EQ(entry->GetRewards()[0].itemId, each.currency);
        EXPECT_EQ(entry->GetRewards()[0].count, each.amount);
    }
    const UPayItem* const largest = UPay::GetPayConfigItem(117, 1, 购买, true);
    EXPECT_EQ(largest->priceInRMB, 12);
    EXPECT_EQ(largest->GetRewards()[0].count, 360);
    UPaymentConfigManager::Initialize();
    // Compares addresses, not contents: a second Initialize must leave the entries where they are,
    // or pointers held by screens would dangle.
    EXPECT_EQ(UPay::GetPayConfigItem(117, 1, 购买, true), largest) << "screens keep it";
}

TEST(Prices, WithoutOneNothingIsSold) {
    const GameWorld world;
    for (const int cost : {0, -50})
        EXPECT_THROW(Till::Spend({ItemEnum::Coin, cost}, [] { ADD_FAILURE(); }), Error);
    EXPECT_EQ(world.Count(ItemEnum::Coin), 0);
}
