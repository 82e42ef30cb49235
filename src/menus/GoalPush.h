// The role that a goal or result screen offers: who it is, alive, and what can be done for it.
// Shown anew, it chooses anew.
#pragma once

#include "core/RoleType.h"
#include "engine/Component.h"

class RoleUIShow;
class SortCompent;
class pushBtnContrl;

class GoalPush : public Component {
  public:
    void showPushDetails();
    void ChangePushRole();  // after a change of the roster

    void OnShow() override;

    Ref<SortCompent> sortCompent;
    Ref<RoleUIShow> roleUIShow;
    Ref<::pushBtnContrl> pushBtnContrl;
    RoleType roleType = RoleType::T_Car;
    int roleI = 0;

  private:
    static int GetPushRoleType(RoleType type);
};
