// The treasure hunts. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelLucky : public Panel<PanelLucky> {
  public:
    static void OpenPanel() {}
};
