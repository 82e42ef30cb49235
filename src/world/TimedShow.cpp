/*
 * Shows and hides things by time, by the end of a clip or by the game being won. The timed parts
 * begin in OnShow, apart from Delay, which starts from its first frame; some wait in coroutines,
 * others count in OnFrame. What ends is either just hidden or given to Pool.
 */
#include "world/TimedShow.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"

BIND(AnimatorHide, Component) {
    FIELD(myAnimator);
}
BIND(DealyHide, AnimatorHide) {
    FIELDS(delayHideTm, beDelayOnAniTM);
}
BIND(autoDestroy, Component) {
    FIELD(t);
}
BIND(DealyHideOrShow, Component) {
    FIELDS(ControlObj, showTm, hideTm, ShowNum, ShowDelayTm, beIgnoreTime);
}
BIND(DoDelayHideOrShow, Component) {
    FIELDS(showObj, beInitShow, initDelayShow, showTime, hideTime, beUnscaleTime);
}
BIND(Delay, Component) {
    FIELD(delayTime);
    CALL(DelayFunc);
}
BIND(DelayDestory, Component) {
    FIELDS(delayTime, deadEffect);
}
BIND(HideWhenWin, Component) {}

// Goes by whichever clip is playing; a looping one also counts as over after its first pass.
void AnimatorHide::OnFrame() {
    if (myAnimator && myAnimator->State().normalizedTime >= 1) object.Hide();
}

void DealyHide::OnShow() {
    if (beDelayOnAniTM) return;
    Tool::SetCoroutine(
        *this, [this] { object.Hide(); }, delayHideTm);
}

void DealyHide::OnFrame() {
    // Without the check, a clip that ends before delayHideTm would hide the object too early.
    if (beDelayOnAniTM) AnimatorHide::OnFrame();
}

void autoDestroy::OnShow() {
    Tool::SetCoroutine(
        *this, [this] { object.Hide(); }, t);
}

void DealyHideOrShow::OnShow() {
    Run(Blink());
}

Sequence DealyHideOrShow::Pause(float seconds) {
    if (beIgnoreTime)
        co_await Data::self->GameDelayTime(seconds);
    else
        co_await Seconds(seconds);
}

// With ShowNum 3, the third showing picks ShowDelayTm as the pause that follows it and restarts
// the count. A thing that is visible at the start gets a first showing that isn't counted, so its
// first group has four.
Sequence DealyHideOrShow::Blink() {
    int shown = 0;
    float hidden = hideTm;
    bool isShown = ControlObj && ControlObj->IsActive();
    while (true) {
        if (!isShown) {
            co_await Pause(hidden);
            const bool isLast = ++shown >= ShowNum;
            hidden = isLast ? ShowDelayTm : hideTm;
            if (isLast) shown = 0;
            SetActive(ControlObj, true);
        }
        co_await Pause(showTm);
        SetActive(ControlObj, false);
        isShown = false;
    }
}

void DoDelayHideOrShow::OnShow() {
    phase = Phase::None;
    if (beInitShow) return Start(Phase::Shown);
    SetActive(showObj, false);
    Tool::SetCoroutine(
        *this, [this] { Start(Phase::Shown); }, initDelayShow);
}

void DoDelayHideOrShow::Start(Phase next) {
    phase = next;
    elapsed = 0;
    SetActive(showObj, next == Phase::Shown);
}

void DoDelayHideOrShow::OnFrame() {
    // No phase is timed until initDelayShow is over.
    if (phase == Phase::None) return;
    elapsed += beUnscaleTime ? Clock::unscaledDeltaTime : Clock::deltaTime;
    const bool isShown = phase == Phase::Shown;
    if (elapsed >= (isShown ? showTime : hideTime)) Start(isShown ? Phase::Hidden : Phase::Shown);
}

void Delay::OnFirstFrame() {
    object.Hide();
    // Called by name, so DelayFunc has to stay listed in BIND, and the call has to reach a hidden
    // object.
    CallLater("DelayFunc", delayTime);
}

void DelayDestory::OnShow() {
    // Set at each showing, so a recycled object gets its full time again.
    deadline = Clock::time + delayTime;
}

void DelayDestory::OnFrame() {
    if (!Clock::HasCome(deadline)) return;
    const Vector3 place = object.Position();
    Pool::SetRecycleOrDestroy(object);
    if (deadEffect) Data::self->objectPool->SetSpawn(deadEffect, place);
}

void HideWhenWin::OnFrame() {
    if (Data::self->isGameWin) Pool::SetRecycleOrDestroy(object);
}
