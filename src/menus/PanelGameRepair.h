// Asks before a level whether a role that is worn out is to be mended. The level begins either way.
#pragma once

#include "core/Prices.h"
#include "core/RoleType.h"
#include "ui/PanelBase.h"

class Image;
class ShowCostBtn;
class Text;

class PanelGameRepair : public Panel<PanelGameRepair> {
  public:
    static constexpr const char* panelName = "PanelGameRepair";

    static void OpenPanel(RoleType roleType, int roleI);
    void BtnBack() override;
    void BtnRepair();
    void BtnWatchVideo();

    Ref<Text> repairWord;
    Ref<Image> roleImg;
    Ref<ShowCostBtn> btnRepair;
    Ref<Object> btnWatchVideo;
    RoleType roleType = RoleType::T_Car;
    int roleI = 0;

  private:
    void Refresh();
    void CheckRepairOther() const;  // goes on with the start

    CostDatas repairdata;
};
