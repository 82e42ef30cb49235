// What the player holds. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelBackPacket : public Panel<PanelBackPacket> {
  public:
    static void OpenPanel() {}
};
