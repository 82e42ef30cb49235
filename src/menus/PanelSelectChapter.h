// The chapter map.
#pragma once

#include "ui/PanelBase.h"

class PanelSelectChapter : public Panel<PanelSelectChapter> {
  public:
    static void OpenPanel();
};
