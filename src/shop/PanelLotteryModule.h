// The lucky wheel. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelLotteryModule : public Panel<PanelLotteryModule> {
  public:
    static void OpenPanel() {}
};
