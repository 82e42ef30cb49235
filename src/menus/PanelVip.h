// The VIP tiers that the player holds. Their screen is not there yet.
#pragma once

#include <functional>

enum class VIPShowType { 全部 = 0, VIP1 = 1, VIP2 = 2 };

class PanelVip {
  public:
    static void OpenPanel(VIPShowType /*showType*/, bool /*gamesuccesspop*/,
                          std::function<void()> /*successAction*/) {}
    static bool bePanelActive() { return false; }
    // Grants a tier once; a restored one without its diamonds.
    static void BuyVip(int itemID, bool beRestore);
    static inline bool beBuyVip1 = false, beBuyVip2 = false;
};
