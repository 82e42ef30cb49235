// Offers a locked role to who wants to start with it. It is not there yet, and opens nothing.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class PanelBuyRoleTips : public Panel<PanelBuyRoleTips> {
  public:
    static void OpenPanel(RoleType /*roleType*/, int /*roleI*/) {}
};
