// The packs that can be bought once: what they hold, and whether the player has them. Their screens
// are not there yet.
#pragma once

#include <functional>

// All drivers.
class PanelGiftRoleAll {
  public:
    static void OpenPanel(int /*type*/, bool /*successpop*/,
                          std::function<void()> /*successAction*/) {}
    static bool bePanelActive() { return false; }
    static bool CheckBuy();
    static void BuyBack();
    static inline bool beBuyGiftCJ = false;
};

// The vehicles up to the war god.
class PanelGiftCarAll {
  public:
    static bool bePanelActive() { return false; }
    static bool CheckBuy();
    static void BuyBack(bool beRestore);  // restored packs bring no coins and diamonds again
    // After a win the win screen follows at once.
    static void OpenPanel(bool successpop, std::function<void()> successAction);
    static inline bool beBuyGiftCarAll = false;
};

// The vehicles that are beasts.
class PanelGiftDinosaurAll {
  public:
    static void OpenPanel(bool /*successpop*/, std::function<void()> /*successAction*/) {}
    static bool CheckBuy();
    static void BuyBack(bool beRestore);
    static inline bool beBuyGiftDinosaurAll = false;
};

// A little of everything, for a few cents or a video.
class PanelBuyGift_01 {
  public:
    static void OpenPanel(int /*index*/, std::function<void()> /*successAction*/) {}
    static bool CheckBuy();
    static void BuyBack(int itemID);
};
