// Fills the stamina up for diamonds.
#pragma once

#include "core/Prices.h"
#include "ui/PanelBase.h"

class ShowCostBtn;
class Text;

class PanelHeartTips : public Panel<PanelHeartTips> {
  public:
    static constexpr const char* panelName = "PanelheartTips";
    static void OpenPanel() { Open(); }
    void BtnBuy();
    void OnShow() override;

    int HEART_COST_NUM = 0;  // diamonds for one point
    Ref<Text> tipWord, buyHeartNums;
    Ref<ShowCostBtn> costDiamondNums;

  private:
    CostDatas price;   // of all that is missing
    int heartnum = 0;  // points that are missing
};
