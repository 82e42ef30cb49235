#include "menus/PanelSevenLogin.h"

#include "core/GameDataSave.h"
#include "core/UPlayerUtils.h"
#include "engine/Settings.h"

static const bool isKept =
    GameDataSave::Keep(PanelSevenLogin::getSevelLoginData, PanelSevenLogin::saveSevenLoginData);

void PanelSevenLogin::getSevelLoginData() {
    getLoginRewardNum = UPlayerUtils::GetInt("saveGetLoginRewardNum", 0);
    getLoginRewardDay = UPlayerUtils::GetInt("saveGetLoginRewardDay", 0);
    beGetFirstSevenDay = Settings::GetInt("beGetFirstSevenDay") == 1;
}

void PanelSevenLogin::saveSevenLoginData() {
    UPlayerUtils::Save("saveGetLoginRewardNum", getLoginRewardNum);
    UPlayerUtils::Save("saveGetLoginRewardDay", getLoginRewardDay);
    Settings::SetInt("beGetFirstSevenDay", beGetFirstSevenDay ? 1 : 0);
}
