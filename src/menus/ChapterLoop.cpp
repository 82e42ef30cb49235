#include "menus/ChapterLoop.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "menus/PanelLoading.h"
#include "menus/PanelUserPrivacy.h"
#include "player/Player.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/GamePanel.h"
#include "ui/hud/TaskShow.h"
#include "world/ChapterMgr.h"

BIND(ChapterLoop, Component) {}

Ref<ChapterLoop> ChapterLoop::self;

void ChapterLoop::OnCreate() {
    self = *this;
}

void ChapterLoop::Begin() {
    GameDataSave::ReadGameData();
    if (!ChapterMgr::self->Chapter()) Data::self->selectChapterI = 0;
    RoleDataConfig::self->PrepareRows();
    Run(AskForConsent());
}

Sequence ChapterLoop::AskForConsent() {
    const auto isAnswered = [] { return !PanelUserPrivacy::bePanelActive(); };
    if (PanelUserPrivacy::OpenPanel()) co_await Until(isAnswered);
    UiMgr::self->loadGameData();
}

void ChapterLoop::StartChapter() {
    Data& data = *Data::self;
    Data::SavePlayer& car = *data.GetSave(RoleType::T_Car, data.curCarI);
    car.Hp = car.MaxHp;
    ChapterMgr::self->loadGameLevel(data.selectChapterI);
}

void ChapterLoop::EndLevel(bool isWon) {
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

// The wreck is seen before the level begins anew.
Sequence ChapterLoop::ShowLoss() {
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Settle_Fail);
    UiMgr::self->panelShowTips->ShowWordTips("车子坏了，再来一次！");
    co_await Seconds(2);
}

Sequence ChapterLoop::GoOn(bool isWon) {
    Data& data = *Data::self;
    data.isGameOver = true;
    if (data.CurPlayer && data.CurPlayer->isDead) co_await ShowLoss();
    ClearLevel();
    const Ref<PanelLoading> loading = UiMgr::self->panelLoading;
    loading->openPanel();
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_Menu);
    co_await loading->StartLoadScene("Clear");
    if (isWon) {
        data.selectChapterI = (data.selectChapterI + 1) % ChapterMgr::self->chaptersCtrl.Count();
        data.SetSaveData();
    }
    isEnding = false;
    StartChapter();
}
