/*
 * Takes the player out of a level in a fixed order: progress is counted, the level is cleared, the
 * "Clear" scene loads behind the loading panel, and a menu opens. EndLevel starts this through
 * GoOn, and GoToGarage shares LeaveLevel with it. GoOnWithRun stays in the level and lets an
 * endless run continue.
 */
#include "menus/ChapterLoop.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "menus/GarageWay.h"
#include "menus/PanelLoading.h"
#include "menus/PanelSelectChapter.h"
#include "player/Player.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/TaskShow.h"

BIND(ChapterLoop, Component) {}

Ref<ChapterLoop> ChapterLoop::self;

void ChapterLoop::OnCreate() {
    self = *this;
}

void ChapterLoop::EndLevel(bool isWon) {
    // The end may be reported more than once; without this, a chapter's end would run twice. GoOn
    // lifts it just before the map opens.
    if (isEnding) return;
    isEnding = true;
    Run(GoOn(isWon));
}

void ChapterLoop::ClearLevel() {
    Data::self->objectPool->SetHideAll();
    Data::self->uiPool->SetHideAll();
    GamePanel::self->object.Hide();  // last: a pool passes over what is hidden with its parent
}

void ChapterLoop::GoOnWithRun() {
    if (Data::self->beEndLessBoss) SoundEffectMgr::self->SetPlayBgAC(UiMgr::self->gameBgAudio);
    GamePanel::self->GoOnAfterWin();
    GamePanel::self->taskShow->ShowTipRewardRole();
}

// The wreck is seen before the level is left.
Sequence ChapterLoop::ShowLoss() {
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Settle_Fail);
    UiMgr::self->panelShowTips->ShowWordTips("车子坏了，修好再来！");
    co_await Seconds(2);
}

Sequence ChapterLoop::GoOn(bool isWon) {
    Data& data = *Data::self;
    data.isGameOver = true;
    if (data.CurPlayer && data.CurPlayer->isDead) co_await ShowLoss();
    // Winning an old chapter again counts nothing: with 4 as the last passed index, only a win in
    // chapter index 5 moves progress on. It is saved before the map opens, since the map reads it
    // to find the next chapter.
    const bool isNewest = data.selectChapterI == GameDataSave::GetPassChapterI() + 1;
    if (isWon && isNewest) GameDataSave::AddPassChapterI(1, false);
    co_await LeaveLevel();
    isEnding = false;
    PanelSelectChapter::OpenPanel();
}

Sequence ChapterLoop::LeaveLevel() {
    // GoOn has set this already, but the way to the garage comes straight here.
    Data::self->isGameOver = true;
    ClearLevel();
    const Ref<PanelLoading> loading = UiMgr::self->panelLoading;
    loading->openPanel();
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_Menu);
    co_await loading->StartLoadScene("Clear");
}

void ChapterLoop::GoToGarage() {
    Run(EnterGarage());
}

// Until the garage's screens stand, the map takes their place.
Sequence ChapterLoop::EnterGarage() {
    co_await LeaveLevel();
    if (!GarageWay::ToDrivers(false)) PanelSelectChapter::OpenPanel();
}
