// The screen after a lost level.
#pragma once

#include "ui/PanelBase.h"

class PanelGameFail : public Panel<PanelGameFail> {
  public:
    static void OpenPanel() {}
};
