// A screen that offers a role beside something else, and passes the buttons below it on.
#pragma once

#include "ui/PanelBase.h"

class GoalPush;

class PushScreen : public PanelBase {
  public:
    void BtnUnLock();
    void BtnUpLv();
    void BtnRepair();
    void BtnMaxLV();

    Ref<GoalPush> goalPush;
};
