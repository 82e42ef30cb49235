/*
 * Shows the goal before an endless run and sends the player into it. Opening fetches the panel,
 * shows it and starts the reveal. The start button goes through the repair offers and the stamina
 * check, and only then closes this screen and the map.
 */
#include "menus/PanelLevelGoalEndLess.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "garage/RosterScreens.h"
#include "menus/BtnEndless.h"
#include "menus/GoalPush.h"
#include "menus/Interlude.h"
#include "menus/PanelGameRepair.h"
#include "menus/PanelSelectChapter.h"
#include "shop/EnargyMgr.h"
#include "shop/PanelHeartTips.h"

BIND(PanelLevelGoalEndLess, GoalScreen) {
    FIELDS(motoGot, bearGot);
    CALL(bePanelActive);
}

// The comma expression runs Add during static initialisation; the variable only gives that call a
// place.
static const bool isRefreshed =
    (RosterScreens::Add(10, PanelLevelGoalEndLess::bePanelActive,
                        [] { PanelLevelGoalEndLess::self->goalPush->showPushDetails(); }),
     true);

void PanelLevelGoalEndLess::OpenPanel() {
    if (!Fetch(panelName, 1)) return;
    self->object.Show();
    self->StartReveal();
}

void PanelLevelGoalEndLess::OnCreate() {
    AddEventListener({btnStartTF});
    Panel::OnCreate();
}

void PanelLevelGoalEndLess::OnShow() {
    Panel::OnShow();
    SetActive(motoGot, GameDataSave::BeHas(ItemEnum::Car2_Moto));
    SetActive(bearGot, GameDataSave::BeHas(ItemEnum::钢豆));
}

bool PanelLevelGoalEndLess::IsStartTaught() const {
    constexpr int firstOffered = 6;
    // Equal to 6, not at least 6: with 5 or 7 as the last passed chapter this is false.
    return GameDataSave::GetPassChapterI() == firstOffered;
}

void PanelLevelGoalEndLess::BtnStart(bool showRepairTank, bool showRepairPlane) {
    DropFinger();
    const Data& data = *Data::self;
    // Both repair offers return before the stamina call, so a start diverted to a repair never
    // reaches it.
    if (showRepairTank && IsWornOut(RoleType::T_Sheep, data.curPlayerI))
        return PanelGameRepair::OpenPanel(RoleType::T_Sheep, data.curPlayerI);
    if (showRepairPlane && IsWornOut(RoleType::T_Car, data.curCarI))
        return PanelGameRepair::OpenPanel(RoleType::T_Car, data.curCarI);
    if (!EnargyMgr::self->updateEnargy(1)) return PanelHeartTips::OpenPanel();
    Interlude::End();
    exitPanel();
    // The map may not have been made yet, hence the test.
    if (PanelSelectChapter::self) PanelSelectChapter::self->exitPanel();
    btnStartTF->Get<BtnEndless>()->btnWujin();
}

void PanelLevelGoalEndLess::BtnBack() {
    if (isClick) exitPanel();
}
