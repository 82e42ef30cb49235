// The main menu.
#pragma once

#include "ui/PanelBase.h"

class PanelMainMenu : public Panel<PanelMainMenu> {
  public:
    static void OpenPanel();
};
