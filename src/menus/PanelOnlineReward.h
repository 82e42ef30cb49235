// The reward for playing a while.
#pragma once

class PanelOnlineReward {
  public:
    static void getOnlineRewardData();
    static inline bool hasGetOnlineReward = false;
};
