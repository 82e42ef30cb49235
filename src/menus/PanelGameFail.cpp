/*
 * Puts up the results of a lost level and leads from there back to the garage. The static
 * OpenPanel fetches the one panel and hands over to openPanel, which marks the game as no longer
 * running, fills in the goals and the words, plays the sound and logs the defeat. BtnBack ends the
 * visit through LevelExit.
 */
#include "menus/PanelGameFail.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/screens/Text.h"
#include "garage/RosterScreens.h"
#include "menus/LevelExit.h"
#include "menus/SettleTarget.h"
#include "platform/Logment.h"
#include "platform/TarvikManager.h"
#include "ui/hud/MemberUseControl.h"
#include "world/ChapterMgr.h"

BIND(PanelGameFail, SettleScreen) {
    FIELDS(words, cheer, reminder);
    CALL(bePanelActive);
}

// The comma expression exists for its call: the refresh is registered at program start, and the
// bool is merely what holds it.
static const bool isRefreshed = (RosterScreens::Add(6, PanelGameFail::bePanelActive,
                                                    [] { PanelGameFail::self->RefreshPush(); }),
                                 true);

void PanelGameFail::OpenPanel() {
    if (!bePanelActive() && Fetch(panelName, 1)) self->openPanel();
}

void PanelGameFail::openPanel() {
    BeginResults();
    ChapterMgr::self->GameStart = false;
    settleTarget->showSettleTarget(false, Data::self->endlessMode);
    ShowPush(true);
    // Above the clouds nobody could have been called.
    const bool needsReminder = !MemberUseControl::HasEverCalled() && !Data::self->beFlyModel;
    words->text = needsReminder ? reminder : cheer;
    Data::self->UpdateGamePlayRoleHp();
    SoundEffectMgr::Play(&SoundEffectMgr::E_Settle_Fail);
    Logment::GetInstance().SetDeathLog(false, 0);
    ShowPushGift();
    EndLessons();
}

void PanelGameFail::BtnVip() {
    TarvikManager::GetInstance().SendPageLog(false, "VIP按钮", "VIP");
    SettleScreen::BtnVip();
}

void PanelGameFail::BtnBack() {
    // When BeginToLeave says no, the press is neither logged nor followed.
    if (!BeginToLeave()) return;
    TarvikManager::GetInstance().SendPageLog(false, "再来一次按钮", "再来一次");
    LevelExit::ToGarage(object);
}
