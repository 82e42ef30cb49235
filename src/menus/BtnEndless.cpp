/*
 * Leaves a level that may still be showing, marks the mode as endless and hands EnterRun to
 * ChapterMgr, which loads the scene behind the loading panel.
 */
#include "menus/BtnEndless.h"

#include "core/Data.h"
#include "menus/LevelExit.h"
#include "menus/PanelLoading.h"
#include "ui/UiMgr.h"
#include "ui/hud/GamePanel.h"
#include "world/ChapterMgr.h"
#include "world/EndLessModeMgr.h"
#include "world/WeatherMgr.h"

BIND(BtnEndless, Component) {
    CALL(btnWujin);
}

void BtnEndless::btnWujin() {
    if (GamePanel::bePanelActive()) LevelExit::ClearLevel();
    Data::self->endlessMode = true;
    // The button's own screen is gone before the run begins.
    ChapterMgr::self->Run(EnterRun());
}

Sequence BtnEndless::EnterRun() {
    const Ref<PanelLoading> loading = UiMgr::self->panelLoading;
    loading->openPanel();
    WeatherMgr::Init();
    co_await loading->LoadScene("EndLessMode");
    // The rest waits for the scene: first the run's data, then the party, and the game panel last.
    ChapterMgr::self->SetInitData();
    EndLessModeMgr::Instance()->Init();
    ChapterMgr::self->BringParty();
    GamePanel::OpenPanel();
}
