// Chooses the pet. It is not there yet, and opens nothing.
#pragma once

#include "ui/PanelBase.h"

class PanelSelectMember : public Panel<PanelSelectMember> {
  public:
    static void OpenPanel() {}
};
