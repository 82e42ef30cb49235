// Mends a worn vehicle or driver. It is not there yet, and opens nothing.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class PanelRepairTips : public Panel<PanelRepairTips> {
  public:
    static void OpenPanel(RoleType /*roleType*/, int /*roleI*/) {}
};
