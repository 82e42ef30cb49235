// Where everything is paid that costs coins, diamonds or pieces.
#pragma once

#include <functional>

#include "core/Prices.h"

class Till {
  public:
    // Takes the price and runs `grant`, as one step that no crash can part. `price.buyItemId` and
    // `buyNums` say what it is for. Who has too little is told so, and nothing happens.
    static bool Pay(const CostDatas& price, const std::function<void()>& grant);
};
