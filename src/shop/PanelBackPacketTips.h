// One item: what it is good for, how many the player has, and one more for its price.
#pragma once

#include "shop/PaymentConfig.h"
#include "ui/PanelBase.h"

class Image;
class ShowCostBtn;
class Text;

class PanelBackPacketTips : public Panel<PanelBackPacketTips> {
  public:
    static constexpr const char* panelName = "PanelBackPacketTips";
    static void OpenPanel(int itemID);
    void ShowDetials();
    void BtnBuy();

    Ref<Image> bgImg, itemImg;
    List<Ref<Text>> itemName;  // for gold and red, for violet, for blue
    Ref<Text> itemNum, itemTips;
    Ref<ShowCostBtn> costBuy;

  private:
    void openPanel(int item);
    void ShowName();

    int itemID = 0;
    PaymentData payData;
};
