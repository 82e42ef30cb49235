// Earns a role picture by picture, with videos. It is not there yet, and opens nothing.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class PanelVideoGetRole : public Panel<PanelVideoGetRole> {
  public:
    static void OpenPanel(int /*panelFrom*/, std::function<void()> /*action*/) {}
};
