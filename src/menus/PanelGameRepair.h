// Asks before a level whether a worn role is to be mended. It is not there yet, and opens nothing.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class PanelGameRepair : public Panel<PanelGameRepair> {
  public:
    static void OpenPanel(RoleType /*roleType*/, int /*roleI*/) {}
};
