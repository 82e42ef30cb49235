// How likely each prize is: a page for each treasure hunt and one for the lucky wheel. The pages
// repeat what the tables in Lucky.xml and PanelLotteryModule.xml say.
#pragma once

#include "ui/PanelBase.h"

class PanelLuckyGaiLv : public Panel<PanelLuckyGaiLv> {
  public:
    static constexpr const char* panelName = "PanelLuckyGaiLv";
    static constexpr int wheel = 2;  // the page after those of the two hunts
    static void OpenPanel(int index);

    Ref<Object> nomal, special, lottery;
};
