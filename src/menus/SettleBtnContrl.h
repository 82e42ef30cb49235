// What can be done for the role beside the results of a run: buy it, or else raise or mend it.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class ShowCostBtn;

class SettleBtnContrl : public Component {
  public:
    void showSettleBtn(RoleType type, int index);
    void updateBtn();
    void BtnUnLock();
    void BtnUpdateLv();
    void BtnRepair();

    Ref<ShowCostBtn> btnUnLock;
    Ref<Object> btnUpLv, btnRepair;
    RoleType roleType{};
    int roleI = 0;
};
