// The daily gift for a video. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelShowVideo : public Panel<PanelShowVideo> {
  public:
    static bool OpenPanel() { return false; }  // false when none is due
    static void CheckCanWatchVideo() {}
};
