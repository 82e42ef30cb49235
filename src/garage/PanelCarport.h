// The garage, to which the game comes back from every level. Nothing stands in it yet.
#pragma once

#include "ui/PanelBase.h"

class PanelCarport : public Panel<PanelCarport> {
  public:
    void OnCreate() override { self = *this; }
};
