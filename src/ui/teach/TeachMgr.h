// Which lessons there are, and how often each has been shown on this device.
#pragma once

#include <array>

#include "engine/Component.h"
#include "engine/List.h"
#include "ui/teach/TeachControl.h"

class TeachMgr : public Component {
  public:
    static Ref<TeachMgr> self;
    static constexpr int forGood = -2;  // a count: never again

    // The lesson that is due in this chapter (from 1); null: none.
    static const TeachControl* CheckTeach(TeachEnum teachEnum, int chapterNo);
    static bool CheckTeachOver(TeachEnum teachEnum);
    static int getTeachTimes(TeachEnum teachEnum);
    static void setTeachTimes(TeachEnum teachEnum, int n);  // n more, or forGood

    static void GetTeachItemTimes();
    static void SaveTeachItemTimes();
    void OnCreate() override;

    List<TeachControl> teachControl;
    static inline std::array<int, 25> saveTeachItemTimes{};  // by lesson
};
