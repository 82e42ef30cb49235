// The offers of the shop's gift list: packs and VIP tiers. What a button shows is what is taken.
#pragma once

#include <functional>

#include "core/ItemEnum.h"

class ShowCostBtn;

class GiftOffer {
  public:
    static void ShowPrice(ItemEnum gift, ShowCostBtn& button);
    // Pays for it and grants what is in it; then `done` runs. Who has it already pays nothing.
    static void Buy(ItemEnum gift, const std::function<void()>& done);
};
