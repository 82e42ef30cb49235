// The one-time packs that the player holds.
#pragma once

class PanelGiftRoleAll {
  public:
    static inline bool beBuyGiftCJ = false;
};
class PanelGiftLHQ {
  public:
    static inline bool beBuyGiftLHQ = false;
};
class PanelGiftCarAll {
  public:
    static inline bool beBuyGiftCarAll = false;
};
