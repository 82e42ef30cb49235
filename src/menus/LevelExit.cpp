/*
 * Takes the player from a level back to the menus. Both public exits run their sequence on UiMgr,
 * and both sequences pass through LoadMenus, which ends the game state, stops the level's sounds,
 * hides its objects and waits for the scene to load. Only then does EnterGarage or EnterMap open
 * its destination.
 */
#include "menus/LevelExit.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/SoundSpecialEffectMgr.h"
#include "core/USDKDataSupport.h"
#include "menus/GarageWay.h"
#include "menus/PanelLoading.h"
#include "menus/PanelSelectChapter.h"
#include "ui/UiMgr.h"
#include "ui/hud/GamePanel.h"

// What ends a level is hidden on the way; the screens' root never is.
void LevelExit::ToGarage(const Ref<Object>& results) {
    UiMgr::self->Run(EnterGarage(results));
}
void LevelExit::ToEndLessGoal(const Ref<Object>& results) {
    UiMgr::self->Run(EnterMap(results));
}

void LevelExit::ClearLevel() {
    Data::self->objectPool->SetHideAll();
    Data::self->uiPool->SetHideAll();
    GamePanel::self->object.Hide();  // last: a pool passes over what is hidden with its parent
}

// The reference is taken by value, since the sequence outlives the call that started it and a
// reference parameter could dangle after the first wait.
Sequence LevelExit::LoadMenus(Ref<Object> results) {
    Data::self->isGameOver = true;
    SoundSpecialEffectMgr::instance->SetCloseAllAC(AudioClipScene::Game);
    ClearLevel();
    const Ref<PanelLoading> loading = UiMgr::self->panelLoading;
    loading->openPanel();
    SoundEffectMgr::self->SetLoopAudioStop();
    SoundEffectMgr::self->SetPlayBgAC(SoundEffectMgr::self->M_BG_Menu);
    co_await loading->StartLoadScene("Clear");
    USDKDataSupport::beGameing = false;
    // ToGarage may have been called without a results screen, so this can be null.
    SetActive(results, false);
}

Sequence LevelExit::EnterGarage(Ref<Object> results) {
    co_await LoadMenus(results);
    GarageWay::ToDrivers(false);
}

Sequence LevelExit::EnterMap(Ref<Object> results) {
    co_await LoadMenus(results);
    PanelSelectChapter::OpenEndLessGoal();
}
