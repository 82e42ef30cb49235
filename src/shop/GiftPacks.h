// Which of the one-time packs the player holds. They can't be bought yet.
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
    // The offer of the pack. It is not there yet, so after a win the win screen follows at once.
    static void OpenPanel(bool successpop, std::function<void()> successAction);
    static inline bool beBuyGiftCarAll = false;
};
