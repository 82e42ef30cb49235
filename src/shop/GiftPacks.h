// The one-time packs that the player holds.
#pragma once

#include <functional>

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
    static bool CheckBuy() { return beBuyGiftCarAll; }
    // After a win, the win screen follows.
    static void OpenPanel(bool successpop, std::function<void()> successAction);
    static inline bool beBuyGiftCarAll = false;
};
