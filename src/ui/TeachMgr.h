// Which steps of the tutorial have been shown, and how often.
#pragma once

#include "engine/List.h"

class TeachMgr {
  public:
    static void GetTeachItemTimes();
    static void SaveTeachItemTimes();

    static inline List<int> teachTimes;  // by step
};
