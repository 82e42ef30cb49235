// Sound, help and what the game is. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelGameOption : public Panel<PanelGameOption> {
  public:
    static void OpenPanel() {}
};
