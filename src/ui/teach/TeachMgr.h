// Which steps of the tutorial have been shown, and how often.
#pragma once

#include "engine/List.h"

enum class TeachEnum;

class TeachMgr {
  public:
    static void GetTeachItemTimes();
    static void SaveTeachItemTimes();
    static void setTeachTimes(TeachEnum teachEnum, int times);  // so many more; -2: for good
    static bool CheckTeachOver(TeachEnum teachEnum);

    static inline List<int> teachTimes;  // by step
};
