// The goal screen before a level.
#pragma once

#include "ui/PanelBase.h"

class PanelLevelGoal : public Panel<PanelLevelGoal> {
  public:
    static void OpenPanel(int /*chapterI*/) {}
};
