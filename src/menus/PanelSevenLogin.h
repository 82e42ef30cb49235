// The rewards of the first seven days: how many were taken, and when the last one was.
#pragma once

class PanelSevenLogin {
  public:
    static void OpenPanel() {}
    static bool bePanelActive() { return false; }
    static void getSevelLoginData();
    static void saveSevenLoginData();

    static inline int getLoginRewardNum = 0, getLoginRewardDay = 0;
    static inline bool beGetFirstSevenDay = false;
};
