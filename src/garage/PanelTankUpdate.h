// Raises a driver. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelTankUpdate : public Panel<PanelTankUpdate> {
  public:
    static void OpenPanel(bool /*beBackSelectChapter*/) {}
};
