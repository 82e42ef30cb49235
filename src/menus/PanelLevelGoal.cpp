/*
 * Shows a chapter's goals and starts the level. OpenPanel fills in the number, the targets and the
 * cards; BtnStart then checks for a worn vehicle, takes the price of a start and loads the
 * chapter. Either check may open another window instead and leave this one up, and PanelGameRepair
 * calls BtnStart again when it closes.
 */
#include "menus/PanelLevelGoal.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "engine/Settings.h"
#include "engine/screens/Text.h"
#include "garage/RosterScreens.h"
#include "menus/CardControl.h"
#include "menus/GoalPush.h"
#include "menus/Interlude.h"
#include "menus/LevelTarget.h"
#include "menus/PanelGameRepair.h"
#include "menus/PanelSelectChapter.h"
#include "platform/InitSet.h"
#include "platform/TarvikManager.h"
#include "shop/EnargyMgr.h"
#include "shop/PanelHeartTips.h"
#include "world/ChapterMgr.h"

BIND(PanelLevelGoal, GoalScreen) {
    FIELDS(chanpterNumTX, levelTarget, cardControl);
    CALL(bePanelActive);
}

static void ChangePushRole() {
    PanelLevelGoal::self->goalPush->ChangePushRole();
}
static const bool isRefreshed =
    (RosterScreens::Add(9, PanelLevelGoal::bePanelActive, ChangePushRole), true);

void PanelLevelGoal::OpenPanel(int chapterI) {
    if (Fetch(panelName, 1)) self->openPanel(chapterI);
}

void PanelLevelGoal::OnCreate() {
    AddEventListener({btnStartTF});
    Panel::OnCreate();
}

void PanelLevelGoal::openPanel(int id) {
    object.Show();
    // Chapters count from 0 but are shown from 1: id 0 reads "第1关".
    chanpterNumTX->text = "第" + std::to_string(id + 1) + "关";
    levelTarget->showDetials(id);
    // Cards come once a chapter has been passed, or when all are opened by InitSet. Below 0 means
    // that none has.
    cardControl->object.SetActive(GameDataSave::GetPassChapterI() >= 0 ||
                                  InitSet::self->passAllChapter);
    StartReveal();
}

bool PanelLevelGoal::IsStartTaught() const {
    return GameDataSave::GetPassChapterI() < 0;
}

void PanelLevelGoal::BtnStart(bool, bool showRepairPlane) {
    DropFinger();
    Data& data = *Data::self;
    // PanelGameRepair passes false once the vehicle has been asked about; otherwise a refusal
    // would open the same question again.
    if (showRepairPlane && IsWornOut(RoleType::T_Car, data.curCarI)) {
        TarvikManager::GetInstance().SendPageLog(false, "开始", "角色被动修复界面");
        return PanelGameRepair::OpenPanel(RoleType::T_Car, data.curCarI);
    }
    // Paid only after the repair question, so a start that is put off costs nothing.
    if (!PayStart()) {
        TarvikManager::GetInstance().SendPageLog(false, "开始", "体力不足提示页面");
        return PanelHeartTips::OpenPanel();
    }
    TarvikManager::GetInstance().SendPageLog(false, "开始", "游戏界面");
    Interlude::End();
    exitPanel();
    if (PanelSelectChapter::self) PanelSelectChapter::self->exitPanel();
    data.endlessMode = false;
    ChapterMgr::self->loadGameLevel(data.selectChapterI);
}

bool PanelLevelGoal::PayStart() const {
    const Settings::Group atOnce;
    // Energy goes first: if there is too little, no cards are spent. The group holds both changes
    // together in the settings.
    if (!EnargyMgr::self->updateEnargy(1)) return false;
    cardControl->SpendCards();
    return true;
}

void PanelLevelGoal::BtnBack() {
    if (!isClick) return;
    TarvikManager::GetInstance().SendPageLog(false, "返回按钮", "关卡界面");
    exitPanel();
    // Unlike a start, going back leaves the chapter window open and has it point at its start
    // again.
    if (PanelSelectChapter::self) PanelSelectChapter::self->PointAtStart();
}
