// The notice with the number under which the game was approved. No store asks for it at present.
#pragma once

#include "ui/PanelBase.h"

class PanelBanHao : public Panel<PanelBanHao> {
  public:
    static constexpr const char* panelName = "PanelBanHao";
    static bool OpenPanel();  // false where no store asks for it
};
