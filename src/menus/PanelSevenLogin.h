// The rewards of the first seven days: how many were taken, and when the last one was.
#pragma once

#include "ui/PanelBase.h"

class PanelSevenLogin : public Panel<PanelSevenLogin> {
  public:
    static void OpenPanel() {}
    static void getSevelLoginData();
    static void saveSevenLoginData();

    static inline int getLoginRewardNum = 0, getLoginRewardDay = 0;
    static inline bool beGetFirstSevenDay = false;
};
