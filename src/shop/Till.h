// Where everything is paid: coins, diamonds, pieces, cards, or money.
#pragma once

#include <functional>

#include "core/Prices.h"
#include "core/ULogData.h"

class Till {
  public:
    using Grant = std::function<void()>;

    // Takes the price and runs `grant`, as one step that no crash can part. `price.buyItemId` and
    // `buyNums` say what it is for; with what is raised, they are the role's item and its new
    // level. Who has too little is offered more, and once he has bought it the price is tried
    // again. True when it was paid at once. Throws when there is no price.
    static bool Pay(const CostDatas& price, const Grant& grant,
                    UPayReason reason = UPayReason::购买物品);

    // Its two halves, for who is to press again: the price without an offer (never money), and the
    // offer of what is missing. `retry` may be none; it runs when the player has bought that.
    static bool Spend(const CostDatas& price, const Grant& grant,
                      UPayReason reason = UPayReason::购买物品);
    static void Offer(const CostDatas& price, const Grant& retry);
};
