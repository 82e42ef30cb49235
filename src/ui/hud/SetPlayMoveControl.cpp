/*
 * Turns thumbs on the screen into steering and button presses. Pointer events mostly just record
 * where a thumb is; OnFrame then moves the knobs, lights the arrows and scales what is held.
 * SetPlayMoveControl lists its thumbs, follows the last and stops when none is left, with the
 * result in isClick and isLeft. Joystick remembers a single point instead.
 */
#include "ui/hud/SetPlayMoveControl.h"

#include "engine/screens/Canvas.h"
#include "engine/screens/Rect.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"

BIND(SetPlayMoveControl, PointerHandler) {
    FIELDS(joystickRect, joystickCenter);
    FIELDS(leftFlag, leftFlag0, leftFlag1, rightFlag, rightFlag0, rightFlag1);
    FIELDS(radius, isClick, isLeft);
}
BIND(Joystick, PointerHandler) {
    FIELDS(joystickCenter, joystickBackground, joystickRect, leftFlag, rightFlag, radius, isClick);
}
BIND(PlayMoveBtn, PointerHandler) {
    FIELDS(thisTF, isClick);
}

namespace {
constexpr float growth = 1.2f;  // of what is pressed

// Both places must count from the same corner: a thumb at {260, 150} units on a pad at {200, 150}
// gives {60, 0}.
Vector2 WayFrom(const Rect& pad, Vector2 pixels) {
    return Canvas::ToUnits(pixels) - pad.AnchoredPosition();
}
}  // namespace

void SetPlayMoveControl::OnPointerDown(const Pointer& pointer) {
    thumbs.Add(pointer);
    isClick = true;
    if (PanelTeach::self) PanelTeach::self->SetPointTeachBtn(true, TeachEnum::Teach_Move);
}

void SetPlayMoveControl::OnDrag(const Pointer& pointer) {
    // A finger that is not listed is ignored, so one that slid off has to press anew.
    for (Pointer& thumb : thumbs)
        if (thumb.finger == pointer.finger) thumb = pointer;
}

void SetPlayMoveControl::OnPointerUp(const Pointer& pointer) {
    std::erase_if(thumbs, [&](const Pointer& thumb) { return thumb.finger == pointer.finger; });
    if (thumbs.IsEmpty()) SetEndMove();
}

void SetPlayMoveControl::SetEndMove() {
    thumbs.Clear();
    // Stops here if the move is already over, so that PanelTeach hears of each end once.
    if (!isClick) return;
    joystickCenter->SetAnchoredPosition({});
    isClick = false;
    if (PanelTeach::self) PanelTeach::self->SetPointTeachBtn(false, TeachEnum::Teach_Move);
}

void SetPlayMoveControl::OnFrame() {
    if (isClick) FollowThumb();
    ShowArrows();
}

void SetPlayMoveControl::FollowThumb() {
    // A copy, because OnPointerUp erases the listed thumb while still comparing with this one.
    const Pointer thumb = thumbs.Last();
    const Vector2 way = WayFrom(*joystickRect, thumb.point);
    if (way.Length() >= radius) return OnPointerUp(thumb);  // it has slid off
    // The knob sits half its width to the left of the thumb, and the sides divide there: with a
    // knob 100 wide, a thumb 50 right of the middle still means left.
    const Vector2 knob = way - Vector2{joystickCenter->Size().x / 2, 0};
    joystickCenter->SetAnchoredPosition(knob);
    // While moving is being taught, left is never reported.
    isLeft = knob.x <= 0 && !GamePanel::self->beTeachMove;
}

void SetPlayMoveControl::ShowArrows() {
    const auto show = [](const Ref<Object>& arrow, const Ref<Object>& idle, const Ref<Object>& lit,
                         bool isPressed) {
        arrow->SetLocalScale(Vector3::one * (isPressed ? growth : 1.f));
        idle->SetActive(!isPressed);
        lit->SetActive(isPressed);
    };
    show(leftFlag, leftFlag0, leftFlag1, isClick && isLeft);
    show(rightFlag, rightFlag0, rightFlag1, isClick && !isLeft);
}

void Joystick::OnPointerDown(const Pointer& pointer) {
    clickPosition = pointer.point;
    isClick = true;
}

void Joystick::OnDrag(const Pointer& pointer) {
    clickPosition = pointer.point;
    GamePanel::self->SetFreeTeachClose();
}

void Joystick::LetGo() {
    isClick = false;
    joystickCenter->SetAnchoredPosition({});
}

void Joystick::OnFrame() {
    if (isClick) {
        Vector2 way = WayFrom(*joystickRect, clickPosition);
        // Beyond the circle the direction is kept and the length cut: with radius 70, {84, 112} is
        // 140 long and becomes {42, 56}.
        if (way.Length() > radius) way = way * (radius / way.Length());
        // While moving is being taught, the knob cannot go left of the background's place.
        if (GamePanel::self->beTeachMove)
            way.x = std::max(way.x, joystickBackground->AnchoredPosition().x);
        joystickCenter->SetAnchoredPosition(way);
    }
    // A held knob exactly in the middle counts as left.
    const bool isRight = joystickCenter->AnchoredPosition().x > 0;
    const auto light = [](const Ref<Object>& arrow, bool isLit) {
        // The order of the children matters: idle first, lit second.
        arrow->Child(0)->SetActive(!isLit);
        arrow->Child(1)->SetActive(isLit);
    };
    light(leftFlag, isClick && !isRight);
    light(rightFlag, isClick && isRight);
}

void PlayMoveBtn::Press(const Pointer& pointer) {
    isClick = true;
    clickPosition = {pointer.point.x, pointer.point.y, 0};
}

void PlayMoveBtn::LetGo() {
    isClick = false;
    clickPosition = {};
}

void PlayMoveBtn::OnFrame() {
    thisTF->SetLocalScale(Vector3::one * (isClick ? growth : 1.f));
}
