// Offers a driver to keep. It is not there yet, and opens nothing.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class PanelPushBuyRole : public Panel<PanelPushBuyRole> {
  public:
    static void OpenPanel(int /*roleI*/, bool /*beSuccessPop*/,
                          std::function<void()> /*successAction*/) {}
};
