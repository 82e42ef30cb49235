// Raises a role over a level's screens. It is not there yet, and opens nothing.
#pragma once

#include "core/RoleType.h"
#include "ui/PanelBase.h"

class PanelUpdate : public Panel<PanelUpdate> {
  public:
    static void OpenPanel(RoleType /*roleType*/, int /*roleI*/, bool /*befree*/) {}
    Ref<Object> btnUpLv;
};
