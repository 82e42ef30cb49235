// The garage.
#pragma once

#include "ui/PanelBase.h"

class PanelCarport : public Panel<PanelCarport> {
  public:
    void OnCreate() override { self = *this; }
};
