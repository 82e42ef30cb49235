// The packs that can be bought once: what they hold, whether the player has them, and their
// screens.
#pragma once

#include <functional>

#include "core/Prices.h"
#include "ui/PanelBase.h"

class ItemSlot;
class Text;

// A pack of roles. Coins and diamonds come with it: see the shop's gifts.
struct RolePack {
    ItemEnum item;
    bool& isBought;
    int firstRole, lastRole;

    static const RolePack& Of(ItemEnum item);
    bool IsOfDrivers() const { return item == ItemEnum::犀犀王大联盟; }
};

// All drivers.
class PanelGiftRoleAll : public Panel<PanelGiftRoleAll> {
  public:
    static constexpr const char* panelName = "PanelGiftRoleAll_25";
    static constexpr const char* panelName_1 = "PanelGiftRoleAll_25_2";  // of a gift box

    // Type 0 is the first form.
    static void OpenPanel(int type, bool successpop, std::function<void()> successAction);
    static bool CheckBuy();
    static void BuyBack();
    void BtnBack() override;
    void BtnBack1() { BtnBack(); }
    static inline bool beBuyGiftCJ = false;
};

// The vehicles up to the war god.
class PanelGiftCarAll : public Panel<PanelGiftCarAll> {
  public:
    static constexpr const char* panelName = "PanelGiftTankAll_30";

    // After a win the win screen follows.
    static void OpenPanel(bool successpop, std::function<void()> successAction);
    static bool CheckBuy();
    static void BuyBack(bool beRestore);  // restored packs bring no coins and diamonds again
    void BtnBack() override;
    static inline bool beBuyGiftCarAll = false;
};

// The vehicles that are beasts.
class PanelGiftDinosaurAll : public Panel<PanelGiftDinosaurAll> {
  public:
    static constexpr const char* panelName = "PanelGiftDinosaurAll";

    static void OpenPanel(bool successpop, std::function<void()> successAction);
    static bool CheckBuy();
    static void BuyBack(bool beRestore);
    void BtnBack() override;
    static inline bool beBuyGiftDinosaurAll = false;
};

// A little of everything, for a few cents. The first form is for a video, too, while there is one.
class PanelBuyGift_01 : public Panel<PanelBuyGift_01> {
  public:
    static constexpr const char* panelName = "PanelGift_0.1";
    static constexpr const char* panelName_001 = "PanelGift_0.01";

    // Index 0 or 1: its form.
    static void OpenPanel(int index, std::function<void()> successAction);
    static bool CheckBuy();
    static void BuyBack(int itemID);
    void BtnBuy();
    void BtnWatchVideo();
    void OnShow() override;

    ItemEnum giftItemID{};
    Ref<Object> btnWatchVideo, videoTip;
    Ref<Text> buyPriceTX;
    List<Ref<ItemSlot>> contents;

  private:
    void EndSale();

    std::function<void()> successAction;
};
