#include "world/WinCameraFsm.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/animation/Animator.h"
#include "ui/GamePanel.h"

BIND(WinCameraFsm, StateBehaviour) {}

void WinCameraFsm::OnEnter(Animator&, const StateInfo&, int) {
    isStart = true;
}

void WinCameraFsm::OnUpdate(Animator& animator, const StateInfo& stateInfo, int) {
    if (!isStart || stateInfo.normalizedTime < 1) return;
    isStart = false;
    Data::self->isGameWin = true;
    if (Data::self->isDirectStart)
        Log::Info("胜利了");
    else
        GamePanel::self->showGameWin();
    if (const Ref<Object> rig = animator.object.Parent()) Pool::SetRecycleOrDestroy(*rig);
}
