// Raises a role over any other screen: beside a level's goal and results, and after a fall, when
// the first level may be for nothing.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class RoleUIShow;
class ShowCostBtn;
class ShowPropertyDetials;
class SortCompent;

class PanelUpdate : public Panel<PanelUpdate> {
  public:
    static constexpr const char* panelName = "PanelUpdate";

    static void OpenPanel(RoleType roleType, int roleI, bool befree);
    void showDetials();

    void BtnUpLv();
    void BtnMaxLv();
    void BtnFreeUpgrade();  // for a video
    void BtnBack() override;
    void OnHide() override;

    Ref<ShowPropertyDetials> propertyDetials;
    Ref<SortCompent> sortTF;
    Ref<RoleUIShow> roleUIShow;
    Ref<ShowCostBtn> btnUpLv, maxLVCost;
    Ref<Object> btnBack, btnFreeUpgrade;
    bool beFreeUpLv = false;    // the next level costs nothing
    bool beFreeRelive = false;  // and then the lesson goes on with the repair
    RoleType roleType{};
    int roleI = 0;

  private:
    void ShowButtons();
    static void LeaveFallen(RoleType type, int index);
};
