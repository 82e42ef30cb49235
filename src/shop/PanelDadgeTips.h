// Opens when fragments or badges are short, and sells the missing ones.
#pragma once

#include "ui/PanelBase.h"

class PanelDadgeTips : public Panel<PanelDadgeTips> {
  public:
    static constexpr const char* panelName = "PanelDadgeTips";
    // `buyNum`: the whole price in pieces. `retry` is to run when the player has bought what is
    // missing.
    static void OpenPanel(int buyItemId, int buyNum, std::function<void()> retry);
};
