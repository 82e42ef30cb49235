// Raises a vehicle. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelPlaneUpdate : public Panel<PanelPlaneUpdate> {
  public:
    static void OpenPanel(bool /*showSelectChapter*/) {}
};
