// The red packet of the chapter map. It is not there yet, and opens nothing.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class PanelGiftYSQ : public Panel<PanelGiftYSQ> {
  public:
    static void OpenPanel(std::function<void()> /*successAction*/) {}
};
