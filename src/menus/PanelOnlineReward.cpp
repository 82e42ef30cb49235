/*
 * Pays out the coins of this panel once and keeps in the settings, as the text 1 or 0, whether
 * they have been taken.
 */
#include "menus/PanelOnlineReward.h"

#include "core/GameDataSave.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "ui/float/PanelShowTips.h"

BIND(PanelOnlineReward, PanelBase) {
    FIELDS(hasGetOnlineReward, coins);
    CALL(OpenPanel);
    CALL(BtnReward);
}

static const bool isKept = GameDataSave::Keep(PanelOnlineReward::getOnlineRewardData,
                                              PanelOnlineReward::saveOnlineRewardData);

void PanelOnlineReward::getOnlineRewardData() {
    // Anything but the text 1 counts as not yet taken.
    hasGetOnlineReward = Settings::GetText("hasGetOnlineReward") == "1";
}

void PanelOnlineReward::saveOnlineRewardData() {
    Settings::SetText("hasGetOnlineReward", hasGetOnlineReward ? "1" : "0");
    Settings::Save();
}

void PanelOnlineReward::BtnReward() {
    if (hasGetOnlineReward) {
        PanelShowTips::Refuse("在线奖励已领取");
    } else {
        // Lives until the end of this branch, so the coins and the flag are written within the
        // same group.
        const Settings::Group together;
        hasGetOnlineReward = true;
        UDataSupport::Instance->AddCoin(coins);
        saveOnlineRewardData();
        PanelShowTips::Say("领取成功");
    }
    // The panel closes after a refusal too.
    BtnBack();
}
