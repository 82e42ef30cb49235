// Short messages that rise over everything else.
#pragma once

#include "engine/Component.h"

class PanelShowTips : public Component {
  public:
    void ShowRoleUpLvAni(bool Level);  // its advancement form with Level
};
