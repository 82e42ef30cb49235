#include "menus/PanelOnlineReward.h"

#include "core/GameDataSave.h"
#include "engine/Settings.h"

static const bool isKept = GameDataSave::Keep(PanelOnlineReward::getOnlineRewardData, [] {});

void PanelOnlineReward::getOnlineRewardData() {
    hasGetOnlineReward = Settings::GetInt("hasGetOnlineReward") == 1;
}
