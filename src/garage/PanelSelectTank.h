// Chooses the driver. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelSelectTank : public Panel<PanelSelectTank> {
  public:
    static void OpenPanel(bool /*showSelectChapter*/, bool /*showproperty*/, bool /*bebackplane*/,
                          float /*waitTimeShowBtn*/) {}
    static void SetPushRole() {}
    void exitPanel() { object.Hide(); }
    bool showSelectChapter = false;  // opened from the chapter map
};
