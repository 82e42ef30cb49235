// A few coins for who starts without a network, once.
#pragma once

#include "ui/PanelBase.h"

class PanelOnlineReward : public Panel<PanelOnlineReward> {
  public:
    static constexpr const char* panelName = "PanelOnlineReward";
    static void OpenPanel() { Open(); }
    static void getOnlineRewardData();
    static void saveOnlineRewardData();
    static inline bool hasGetOnlineReward = false;

    void BtnReward();

    int coins = 0;
};
