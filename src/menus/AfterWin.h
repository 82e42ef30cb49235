// For an offer that comes between a won level and its win screen: the game stands still until it
// closes.
#pragma once

#include "core/TimeScale.h"

class AfterWin {
  public:
    void Begin(bool isAfterWin);
    void End();  // then the win screen opens

  private:
    Pause pause;
    bool isAfterWin = false;
};
