#include "menus/PanelOnlineReward.h"

#include "engine/Settings.h"

void PanelOnlineReward::getOnlineRewardData() {
    hasGetOnlineReward = Settings::GetInt("hasGetOnlineReward") == 1;
}
