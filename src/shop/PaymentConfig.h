// What items cost, and what redeemed codes grant.
#pragma once

#include <string>

#include "core/Prices.h"

class PaymentConfig {
  public:
    // The price in items of the game. Nothing is on sale by the piece yet: the answer names no
    // item.
    static CostDatas GetPriceInItems(int itemId, int count);
    // Grants a redeemed item and answers the text to show.
    static std::string GetItemBuyBack(int itemId, int num);
};
