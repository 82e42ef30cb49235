/*
 * Sets the clock's scale from two values: a count of pauses, which holds it at 0, and the normal
 * scale for the rest of the time. Slow motion works on the normal scale: DoSlowmotion lowers it,
 * OnFrame waits and eases it back, and End restores the earlier one and releases the buttons.
 */
#include "core/TimeScale.h"

#include "core/Data.h"
#include "engine/Clock.h"

BIND(TimeManager, Component) {
    FIELDS(slowdownFactor, slowdownLength, keepTm, isUpdate);
    CALL(DoSlowmotion);
}

void TimeScale::SetPause(bool isPause) {
    if (isPause) {
        ++pauseNum;
        Clock::timeScale = 0;
    } else if (pauseNum > 0 && --pauseNum == 0) {
        Clock::timeScale = normalTimeScale;
    }
}

void TimeScale::SetNormalTimeScale(float timeScale) {
    normalTimeScale = timeScale;
    if (!GetCurIsPause()) Clock::timeScale = timeScale;
}

// Slowness is the normal scale while it lasts, so that a pause may begin and end meanwhile.
void TimeManager::DoSlowmotion() {
    // A second call during slowness must not remember the slow scale as the one to return to.
    if (!isUpdate) oriTimeScale = TimeScale::normalTimeScale;
    isUpdate = true;
    curScale = slowdownFactor;
    TimeScale::SetNormalTimeScale(curScale);
    Data::self->controls.buttons.Take(Hold::SlowMotion);
}

void TimeManager::OnFrame() {
    if (!isUpdate) return;
    keepTm -= Clock::unscaledDeltaTime;
    if (keepTm >= 0) return;
    // At the default values the way from 0.05 to 1 takes 0.95 * 2 = 1.9 real seconds. Clamping
    // makes the last step exactly 1, which the comparison below needs.
    curScale =
        slowdownLength > 0 ? Clamp01(curScale + Clock::unscaledDeltaTime / slowdownLength) : 1;
    TimeScale::SetNormalTimeScale(curScale);
    if (curScale == 1) End();
}

void TimeManager::OnHide() {
    End();
}

void TimeManager::OnDestroy() {
    TimeScale::pauseNum = 0;
    TimeScale::SetNormalTimeScale(1);
}

void TimeManager::End() {
    if (!isUpdate) return;
    isUpdate = false;
    TimeScale::SetNormalTimeScale(oriTimeScale);
    Data::self->controls.buttons.Release(Hold::SlowMotion);
}
