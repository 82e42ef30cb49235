// The goal screen before an endless run. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelLevelGoalEndLess : public Panel<PanelLevelGoalEndLess> {
  public:
    static void OpenPanel() {}
};
