/*
 * Moves a list by finger, by its own run and by wheel, and puts its children where `place` says.
 * While it is held, OnDrag changes `place` and OnFrame only turns the dragged way into a speed.
 * Once it is let go, OnFrame takes the wheel and RunOut spends `speed` and `rolling`. LayOut
 * renews `length`, on which End() and so all limits rest.
 */
#include "engine/screens/ScrollList.h"

#include "engine/Input.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Screens.h"

BIND(ScrollList, PointerHandler) {
    FIELDS(way, abreast, gap, place);
    CALL(End);
}

namespace {
constexpr float slowing = 3, pullingBack = 12, rollingOut = 16;  // shares a second
constexpr float wheelStep = 70;                                  // units
constexpr float slowest = 4;                                     // units a second

// The same at any frame rate: 3 a second over 0.1 seconds takes 26%, and two steps of 0.05 leave
// just as much.
float Share(float perSecond, float seconds) {
    return 1 - std::exp(-perSecond * seconds);
}
}  // namespace

bool ScrollList::IsOver(Vector2 point) const {
    const Ref<Object> touched = Screens::ObjectAt(point);
    return touched && touched->GetInParents<ScrollList>() == this;
}

void ScrollList::OnBeginDrag(const Pointer&) {
    isHeld = true;
    dragged = speed = rolling = 0;
}

void ScrollList::OnDrag(const Pointer& pointer) {
    const Vector2 moved = pointer.moved * Canvas::UnitsPerPixel();
    const float way = this->way == ListWay::Right ? -moved.x : moved.y;
    const bool isBeyond = place + way < 0 || place + way > End();
    // Beyond an end the list follows at half the way: 10 units of finger move it by 5.
    place += isBeyond ? way / 2 : way;
    dragged += way;
}

void ScrollList::OnFrame() {
    const float seconds = Clock::unscaledDeltaTime;
    if (isHeld) {
        // Averaged with the speed before, so that one jerky frame doesn't decide the run. A finger
        // that rests halves it with each frame.
        speed = (speed + std::exchange(dragged, 0) / seconds) / 2;
        return;
    }
    for (const Input::Finger& finger : Input::Fingers())
        if (speed != 0 && finger.wentDown && IsOver(finger.point)) speed = 0;
    TakeWheel();
    RunOut(seconds);
}

void ScrollList::TakeWheel() {
    const Input::Finger* const mouse = Input::FindFinger(0);
    if (Input::Wheel() == 0 || !mouse || !IsOver(mouse->point)) return;
    speed = 0;
    // Counts from where the list is already rolling to, so that quick turns of the wheel add up,
    // and never aims past an end.
    const float wanted = place + rolling - Input::Wheel() * wheelStep;
    rolling = std::clamp(wanted, 0.f, End()) - place;
}

void ScrollList::RunOut(float seconds) {
    const float rolled = rolling * Share(rollingOut, seconds);
    rolling -= rolled;
    place += rolled + speed * seconds;
    const float beyond = place - std::clamp(place, 0.f, End());
    place -= beyond * Share(pullingBack, seconds);
    // Beyond an end the run dies down at 24 a second instead of 3.
    speed -= speed * Share(beyond == 0 ? slowing : pullingBack * 2, seconds);
    if (std::abs(speed) < slowest) speed = 0;
    if (speed == 0 && std::abs(beyond) < 0.5f) place = std::clamp(place, 0.f, End());
}

void ScrollList::OnHide() {
    isHeld = false;
    speed = rolling = 0;
}

void ScrollList::LayOut() {
    length = GetLines().Put(object, -place);
}
