#include "menus/PanelGetReward.h"

#include "ui/float/PanelShowTips.h"

void PanelGetReward::OpenPanel(const List<GameItemData>&, bool, const std::string& tipTX, bool) {
    PanelShowTips::Say(tipTX);
}
