/*
 * Waits for the state's animation to play out, then marks the game as won, announces it and gives
 * the camera's parent object back.
 */
#include "world/WinCameraFsm.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/animation/Animator.h"
#include "ui/hud/GamePanel.h"

BIND(WinCameraFsm, StateBehaviour) {}

void WinCameraFsm::OnEnter() {
    isStart = true;
}

void WinCameraFsm::OnUpdate() {
    if (!isStart || !HasPlayed()) return;
    // Cleared first, so later updates in this state don't announce the win again.
    isStart = false;
    Data::self->isGameWin = true;
    if (Data::self->isDirectStart)
        Log::Info("胜利了");
    else
        GamePanel::self->showGameWin();
    if (const Ref<Object> rig = animator->object.Parent()) Pool::SetRecycleOrDestroy(*rig);
}
