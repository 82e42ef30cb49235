// The VIP tiers that the player holds. Their screen is not there yet.
#pragma once

class PanelVip {
  public:
    // Grants a tier once; a restored one without its diamonds.
    static void BuyVip(int itemID, bool beRestore);
    static inline bool beBuyVip1 = false, beBuyVip2 = false;
};
