// Chooses the vehicle. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelSelectPlane : public Panel<PanelSelectPlane> {
  public:
    static void OpenPanel(bool /*showSelectChapter*/, bool /*showproperty*/, bool /*bebackplane*/,
                          float /*waitShowBtnTime*/) {}
    static void SetPushCar() {}
    void exitPanel() { object.Hide(); }
    static inline bool bePushGiftDinosaurAll = false;  // it offers the beasts' pack next
    bool showSelectChapter = false;                    // opened from the chapter map
};
