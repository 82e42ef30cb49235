// The win screen after a level.
#pragma once

#include "ui/PanelBase.h"

class PanelGameSuccess : public Panel<PanelGameSuccess> {
  public:
    static void OpenPanel();
};
