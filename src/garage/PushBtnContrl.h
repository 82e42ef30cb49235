// The one button of a role that is offered beside a level: buy, raise, mend. It does nothing yet.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class pushBtnContrl : public Component {
  public:
    void showDetials(RoleType /*roleType*/, int /*roleI*/) {}
    void BtnUnLock() {}
    void BtnUpLv() {}
    void BtnRepair() {}
    void BtnMaxLevel() {}
};
