// Offers a locked role to who wants to start with it: for its pieces when the player has enough of
// them, or else for its price.
#pragma once

#include "core/Prices.h"
#include "core/RoleType.h"
#include "ui/PanelBase.h"

class Image;
class ShowCostBtn;
class Text;

class PanelBuyRoleTips : public Panel<PanelBuyRoleTips> {
  public:
    static constexpr const char* panelName = "PanelBuyRoleTips";

    static void OpenPanel(RoleType roleType, int roleI);
    // What the store asks, where money buys it, and what stands on a button that sells it.
    static float MoneyFor(RoleType roleType, int roleI);
    static int AmountFor(RoleType roleType, int roleI);
    void BtnBuy();

    Ref<Image> roleHeadImg;
    Ref<Text> roleName, buyWord;
    Ref<ShowCostBtn> btnBuy;
    RoleType roleType{};
    int roleI = 0;

  private:
    void showDetials();

    CostDatas pieces;  // to pay with; none when the price is to be paid
};
