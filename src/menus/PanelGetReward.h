// Shows what the player has just received. The screen is not there yet: a short message names it.
#pragma once

#include "core/Prices.h"

class PanelGetReward {
  public:
    static void OpenPanel(const List<GameItemData>& rewardItemData, bool beRewardRole,
                          const std::string& tipTX, bool beShowVideoReward);
};
