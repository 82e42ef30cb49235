#include "menus/PanelGetReward.h"

#include "core/Notices.h"
#include "ui/float/PanelShowTips.h"

static const bool showsForServices = (Notices::showReward = PanelGetReward::OpenPanel, true);

void PanelGetReward::OpenPanel(const List<GameItemData>&, bool, const std::string& tipTX, bool) {
    PanelShowTips::Say(tipTX);
}
