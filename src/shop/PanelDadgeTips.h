// Offers the fragments or badges that are missing for a price. The screen is not there yet: nothing
// opens, and nothing is bought.
#pragma once

#include <functional>

class PanelDadgeTips {
  public:
    // `retry` is to run when the player has bought them.
    static void OpenPanel(int buyItemId, int buyNum, std::function<void()> retry);
};
