// One item of the backpack: what it is good for, and its price. It is not there yet, and opens
// nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelBackPacketTips : public Panel<PanelBackPacketTips> {
  public:
    static void OpenPanel(int /*itemID*/) {}
};
