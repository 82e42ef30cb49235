// Between the price table and the item store: in which ways something can be paid for, and what the
// player receives for what was bought or redeemed.
#pragma once

#include <string>

#include "shop/UPayItem.h"

enum class UPayType { 无 = 0, 金币 = 1, 钻石 = 2, 材料 = 3, 计费点 = 4 };

struct PaymentData {
    UPayType payType = UPayType::无;
    int payItemId = 0;
    float payPrice = 0;
    int buyNum = 0;  // what it buys: so many, or up to this level
};

class PaymentConfig {
  public:
    // With 无 the first way there is: money, coins, diamonds, material.
    static PaymentData GetPayItem(const UPayItem& payItem, UPayType payType);
    // Every way, diamonds and coins first; none when the table has no price for exactly this count.
    static List<PaymentData> GetPayItem(int itemId, int count, UDealPayReason reason);

    // Of a pack, VIP tier or role that the player has, nothing more would come.
    static bool IsHeld(int itemId);
    // Grants what a bought item stands for. Packs of coins and diamonds hold nothing more with buy:
    // the price table has brought it already.
    static void GetItemGift(int itemId, int count, bool buy);
    // Grants a redeemed item and answers the text to show.
    static std::string GetItemBuyBack(int itemId, int num);
};
