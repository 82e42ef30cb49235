// The offer to revive after a death.
#pragma once

#include "ui/PanelBase.h"

class PanelGameRelive : public Panel<PanelGameRelive> {
  public:
    static void OpenPanel();
};
