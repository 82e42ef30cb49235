// The one button of a role that is offered beside a level: buy, raise or mend. UI/Parts/PushButtons
// has them; a screen may do without some.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class ShowCostBtn;

class pushBtnContrl : public Component {
  public:
    void showDetials(RoleType _roleType, int _roleI);
    void hideBtn();

    void BtnUnLock();
    void BtnUpLv();
    void BtnRepair();
    void BtnMaxLevel();

    void OnCreate() override;

    bool beInSettle = false;  // after a level nobody is raised to the top at once
    RoleType roleType{};
    int roleI = 0;

  private:
    void ShowUnlock();

    Ref<ShowCostBtn> unLockBtn, upLVBtn, repairBtn, btnMaxLV;
};
