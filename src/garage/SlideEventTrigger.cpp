/*
 * Measures a swipe from where the finger went down to where it was lifted, and calls the action
 * for its direction. Nothing happens on the way, so a long swipe turns one page.
 */
#include "garage/SlideEventTrigger.h"

#include "engine/Input.h"

BIND(SlideEventTrigger, PointerHandler) {}

namespace {
constexpr float shortestSwipe = 100;  // pixels

// A finger that lifts in this frame still counts.
bool IsOnlyFinger() {
    // Exactly one finger may be involved; a second one makes the gesture no swipe.
    const auto& fingers = Input::Fingers();
    return std::count_if(fingers.begin(), fingers.end(), [](const Input::Finger& finger) {
               return finger.isDown || finger.wentUp;
           }) == 1;
}
}  // namespace

void SlideEventTrigger::setMoveAction(Action btnleft, Action btnright, Action btnclick) {
    BtnLeft = std::move(btnleft);
    BtnRight = std::move(btnright);
    BtnClick = std::move(btnclick);
}

void SlideEventTrigger::SetBeginDrag(const Pointer& pointer) {
    if (IsOnlyFinger()) LastMousePositionX = pointer.pressPoint.x;
}

void SlideEventTrigger::SetDrag(const Pointer& pointer) {
    if (!IsOnlyFinger()) return;
    // Pressed at 300 and lifted at 420 makes 120, which calls BtnLeft. Lifted at 220 it makes -80,
    // too short for either.
    const float way = pointer.point.x - std::exchange(LastMousePositionX, pointer.point.x);
    if (way >= shortestSwipe)
        BtnLeft();
    else if (way <= -shortestSwipe)
        BtnRight();
}

void SlideEventTrigger::PointClick() const {
    if (BtnClick) BtnClick();
}
