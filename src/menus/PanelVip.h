// The VIP tiers that the player holds.
#pragma once

class PanelVip {
  public:
    static inline bool beBuyVip1 = false, beBuyVip2 = false;
};
