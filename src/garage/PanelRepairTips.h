// Mends a worn vehicle, or heals a driver, between levels: with repair cards when there are enough,
// or else for coins.
#pragma once

#include "core/Data.h"
#include "core/Prices.h"
#include "ui/PanelBase.h"

class Image;
class Text;

class PanelRepairTips : public Panel<PanelRepairTips> {
  public:
    static constexpr const char* panelName = "PanelrepairTips";

    static void OpenPanel(RoleType roleType, int roleI);
    void BtnRepair();
    void BtnWatchVideo();  // free coins

    void OnCreate() override;
    void OnShow() override { showDetials(); }

    Ref<Image> hpFillImg;
    Ref<Text> nowHpTX, maxHpTX, costword, propRepairNum;
    Ref<Object> btnWatchVideo;
    Ref<Object> window;  // a tap beside it closes the prompt, once nothing is to be mended
    int hpOfCard = 1;    // that a repair card mends
    RoleType roleType{};
    int roleI = 0;

  private:
    Data::SavePlayer& Record() const { return *Data::self->GetSave(roleType, roleI); }
    bool IsWhole() const { return Record().Hp >= Record().MaxHp; }
    void showDetials();
    void ShowPrice();
    void Mend();

    CostDatas price;  // as the sentence says
};
