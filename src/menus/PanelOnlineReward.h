// The reward for playing a while.
#pragma once

class PanelOnlineReward {
  public:
    static void OpenPanel() {}
    static bool bePanelActive() { return false; }
    static void getOnlineRewardData();
    static inline bool hasGetOnlineReward = false;
};
