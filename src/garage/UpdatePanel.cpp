/*
 * Fills the screen beside the garage's close view and brings its controls in by steps. OnShow
 * fills everything through showDetials, then hides the buttons for Enter to bring back. OnFrame
 * blocks touches while a change is under way, and Leave closes the screen before the garage's wide
 * view comes up.
 */
#include "garage/UpdatePanel.h"

#include "core/SoundEffectMgr.h"
#include "engine/screens/Group.h"
#include "garage/PanelCarport.h"
#include "garage/PropertyDetials.h"
#include "garage/RoleBtnContrl.h"
#include "garage/SelectPoint.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"

BIND(UpdatePanel, GaragePanel) {
    FIELDS(propertyDetials, btnBack);
}

void UpdatePanel::openPanel(bool isFromMap) {
    showSelectChapter = isFromMap;
    object.Show();
}

void UpdatePanel::showDetials(bool change, float) {
    roleBtnContrl->showBtn(Roster(), Chosen(), true);
    selectPoints->init(Chosen(), Count());
    propertyDetials->showDetials(Roster(), Chosen(), change);
}

void UpdatePanel::OnShow() {
    showDetials(false);
    // showDetials has just set these buttons up; they now wait 0.3 seconds in Enter, and the back
    // button 0.5.
    roleBtnContrl->object.Hide();
    btnBack->Hide();
    Run(Enter());
}

Sequence UpdatePanel::Enter() {
    co_await Seconds(0.3);
    roleBtnContrl->object.Show();
    roleBtnContrl->showInitAni();
    co_await Seconds(0.2);
    btnBack->Show();
}

void UpdatePanel::OnFrame() {
    touch->isTouchable = !IsChanging();
}

void UpdatePanel::OnHide() {
    if (UiMgr::self && UiMgr::self->panelShowTips) UiMgr::self->panelShowTips->HideAll();
}

void UpdatePanel::Leave() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    LogPress("返回按钮", IsDriver() ? "主角选择界面" : "载具选择界面");
    exitPanel();
    PanelCarport::self->object.Show();
    PanelCarport::self->SetShowUpdate(IsDriver(), false);
}
