/*
 * Sends the two buttons of the leave question to their actions: one only closes it, the other
 * leaves the level.
 */
#include "ui/hud/BackMainMenuTip.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "menus/PanelEndLessSettle.h"
#include "ui/hud/GamePanel.h"

BIND(BackMainMenuTip, PanelBase) {
    FIELDS(btnBack, btnOK);
}

void BackMainMenuTip::OnCreate() {
    AddEventListener({btnBack, btnOK});
}

void BackMainMenuTip::OnButtonClick(Object& go) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    if (btnBack == &go) BtnBack();
    if (btnOK == &go) BtnOK();
}

void BackMainMenuTip::BtnOK() {
    object.Hide();
    // The pause ends first, whether the chapter screen or the endless settlement comes next.
    GamePanel::self->continueGame();
    if (!Data::self->endlessMode) return GamePanel::self->GoBackCapter();
    PanelEndLessSettle::OpenPanel();
}
