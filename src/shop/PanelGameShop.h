// The shop: a page each for coins, diamonds and packs.
#pragma once

#include "ui/PanelBase.h"

class PanelGameShop : public Panel<PanelGameShop> {
  public:
    static constexpr const char* panelName = "Shop";

    static void OpenPanel();        // on the page of the coins
    void ShowViewIndex(int index);  // 0 coins, 1 diamonds, all others packs
    void BtnGold() { ShowViewIndex(0); }
    void BtnDiamond() { ShowViewIndex(1); }
    void BtnGift() { ShowViewIndex(2); }
    void BtnBack() override;
    void exitPanel() { object.Hide(); }

    Ref<Object> goldScrollView, diamondScrollView, giftScrollView;
    List<Ref<Object>> openTabs;  // one for each page, in the same order
};
