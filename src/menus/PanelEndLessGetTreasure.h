// The treasure boxes of the endless run.
#pragma once

#include "ui/PanelBase.h"

class PanelEndLessGetTreasure : public Panel<PanelEndLessGetTreasure> {
  public:
    static void OpenPanel();
};
