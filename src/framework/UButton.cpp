/*
 * Adds scaling, a limit on fast clicks and a page log to Button. Every scale starts from
 * startScale, which OnCreate stores before Beat can change it. Press, release and hiding stop the
 * running tweens before they set a new scale, so that two never pull at once. The time of the last
 * click and the button it hit are shared by all buttons.
 */
#include "framework/UButton.h"

#include "engine/animation/Tween.h"
#include "platform/USDKUtils.h"

BIND(UButton, Button) {
    FIELDS(needChangeScaleOnClick, scaleMultipleOnClick, scaleTimeOnClick, animationCurveOnClick);
    FIELDS(needChangeScale, scaleMultiple, scaleTime, animationCurve);
    FIELDS(canDoubleClick, needSendPageLog, isPage, pagePage, toName, mark);
}

Ref<UButton> UButton::current;

namespace {
constexpr double MIN_TIME_BETWEEN_CLICK = 0.3;
}  // namespace

void UButton::OnCreate() {
    Button::OnCreate();
    startScale = object.LocalScale();
}

void UButton::OnShow() {
    Button::OnShow();
    Beat();
}

void UButton::Beat() {
    if (needChangeScale)
        Tween::ScaleTo(object, startScale * scaleMultiple, scaleTime).Ease(animationCurve).Loop();
}

void UButton::OnHide() {
    Button::OnHide();
    // Stopped before the scale is reset, so that the next showing starts the beat from the true
    // size.
    Tween::StopAll(object);
    object.SetLocalScale(startScale);
}

void UButton::OnPointerDown(const Pointer& pointer) {
    if (needChangeScaleOnClick) {
        Tween::StopAll(object);
        object.SetLocalScale(startScale);
        Tween::ScaleTo(object, startScale * scaleMultipleOnClick, scaleTimeOnClick)
            .Ease(animationCurveOnClick);
    }
    Button::OnPointerDown(pointer);
}

void UButton::OnPointerUp(const Pointer& pointer) {
    if (needChangeScaleOnClick) {
        Tween::StopAll(object);
        Tween::ScaleTo(object, startScale, scaleTimeOnClick)
            .Ease(animationCurveOnClick)
            .OnDone([this] { Beat(); });
    }
    Button::OnPointerUp(pointer);
}

void UButton::OnPointerClick(const Pointer& pointer) {
    // Unscaled time keeps this working in a pause. After a click at 10.0 seconds, one at 10.2 is
    // refused and one at 10.4 counts. A refused click does not move lastTime, so it doesn't
    // lengthen the wait.
    const bool isTooSoon = !Clock::HasCome(lastTime + MIN_TIME_BETWEEN_CLICK, Clock::unscaledTime);
    if (canDoubleClick && current && isTooSoon) return;
    // Set before the base handles the click, so that handlers can already read it.
    current = *this;
    lastTime = Clock::unscaledTime;
    if (needSendPageLog) SendPageLog();
    Button::OnPointerClick(pointer);
}

// Both page names are required; mark is passed on even when empty.
void UButton::SendPageLog() const {
    if (pagePage.empty())
        Log::Error(object.name + " 需要发送界面跳转日志，但是没有设置界面名称,发送失败！");
    else if (toName.empty())
        Log::Error(object.name + " 需要发送界面跳转日志，但是没有按钮/跳往的界面名称,发送失败！");
    else
        USDKUtils::ULogSender::SendPageLog(isPage, pagePage, toName, mark);
}
