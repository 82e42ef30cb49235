// Sells the tickets that are missing. It is not there yet, and opens nothing.
#pragma once

#include <functional>

#include "ui/PanelBase.h"

class PanelTicketTips : public Panel<PanelTicketTips> {
  public:
    static void OpenPanel(int /*buyItemId*/, int /*buyNum*/,
                          std::function<void()> /*successAction*/) {}
};
