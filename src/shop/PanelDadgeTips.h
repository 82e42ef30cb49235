// Offers the fragments or badges that are missing for a price.
#pragma once

#include <functional>

class PanelDadgeTips {
  public:
    // `retry` runs when the player has bought them.
    static void OpenPanel(int buyItemId, int buyNum, std::function<void()> retry);
};
