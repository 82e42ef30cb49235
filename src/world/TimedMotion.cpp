/*
 * Starts a tween when a thing is shown and stops it when hidden, working from the pose noted in
 * OnCreate so that repeated showing doesn't add up.
 */
#include "world/TimedMotion.h"

#include "core/Data.h"

BIND(DoMoveControl, Component) {
    FIELDS(addLocalMoveV3, time, isLoop, isUnscaled, _looptype, ease);
}
BIND(DoMove, DoMoveControl) {
    FIELDS(stilltime, loopdelaytime);
}
BIND(DoRotate, Component) {
    FIELDS(RotateV3, time, IsLoop, isUnscaled, _looptype);
}

void DoMoveControl::OnCreate() {
    rest = object.LocalPosition();
}

void DoMoveControl::OnShow() {
    object.SetLocalPosition(rest);
    sway = Tween::LocalMoveTo(object, rest + addLocalMoveV3, time).Ease(ease).RealTime(isUnscaled);
    if (isLoop) sway.Loop(-1, _looptype);
}

void DoMoveControl::OnHide() {
    Tween::StopAll(object);
}

void DoMove::OnShow() {
    // Comes first, since it makes the sway that StopAndGo pauses.
    DoMoveControl::OnShow();
    if (loopdelaytime != 0 && stilltime > 0) Run(StopAndGo());
}

// These times are independent of the tween's: with time 2 and stilltime 3, a Yoyo sway first stops
// halfway back.
Sequence DoMove::StopAndGo() {
    while (true) {
        co_await Data::self->GameDelayTime(stilltime);
        sway.Pause();
        co_await Data::self->GameDelayTime(loopdelaytime);
        sway.Resume();
    }
}

void DoRotate::OnCreate() {
    rest = object.LocalEulerAngles();
}

void DoRotate::OnShow() {
    object.SetLocalEulerAngles(rest);
    // RotateV3 is the angle to arrive at, not one added to rest.
    Tween turn = Tween::LocalTurnTo(object, RotateV3, time, Turning::Full).RealTime(isUnscaled);
    if (IsLoop) turn.Loop(-1, _looptype);
}

void DoRotate::OnHide() {
    Tween::StopAll(object);
    object.SetLocalEulerAngles(rest);
}
