// The results of an endless run.
#pragma once

#include "ui/PanelBase.h"

class PanelEndLessSettle : public Panel<PanelEndLessSettle> {
  public:
    static void OpenPanel();
};
