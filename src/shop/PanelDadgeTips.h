// Offers just the fragments or badges that are missing for a price, for coins or diamonds. Who has
// too little of those, too, is led to a pack of them.
#pragma once

#include <functional>

#include "core/Prices.h"
#include "ui/PanelBase.h"

class Image;
class ShowCostBtn;
class Text;

class PanelDadgeTips : public Panel<PanelDadgeTips> {
  public:
    static constexpr const char* panelName = "PanelDadgeTips";

    // `buyNum`: the whole price in pieces. `retry` is to run when the player has bought what is
    // missing.
    static void OpenPanel(int buyItemId, int buyNum, std::function<void()> retry);
    void BtnBuy();
    void BtnBack() override;

    Ref<Image> buyItemImg;
    Ref<Text> buyNum, tip_Need, tip_Need2;
    Ref<ShowCostBtn> btnBuy;

  private:
    void ShowDetials();
    std::string Offer() const;
    bool TryToBuy();

    CostDatas price;  // and how many pieces it brings
    std::function<void()> successAction;
};
