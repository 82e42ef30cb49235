/*
 * Hides an instant turn by drawing the figure turned back and letting it catch up. OnLateFrame
 * sets it aside after a flip, and OnPhysicsStep puts its own rotation back before the next step.
 */
#include "player/SwingRound.h"

#include "engine/Clock.h"

BIND(SwingRound, Component) {
    FIELDS(model, seconds);
}

bool SwingRound::IsFacingRight() const {
    return Dot(object.Forward(), Vector3::forward) >= 0;
}

void SwingRound::OnShow() {
    wasRight = IsFacingRight();
    left = 0;
}

// Before anybody asks where the guns are.
void SwingRound::OnPhysicsStep() {
    if (isAside) model->FindChild("Figure")->SetLocalRotation(usual);
    isAside = false;
}

void SwingRound::OnLateFrame() {
    const bool isRight = IsFacingRight();
    if (isRight != wasRight) left = seconds;
    wasRight = isRight;
    left -= Clock::deltaTime;
    // This also keeps a zero duration from reaching the division below.
    if (left <= 0) return;
    const Ref<Object> figure = model->FindChild("Figure");
    // In a pause it is still aside.
    if (!std::exchange(isAside, true)) usual = figure->LocalRotation();
    // With seconds at 0.4 and left at 0.1 the figure is still 45 degrees aside.
    figure->SetLocalRotation(Quaternion::Euler({0, 180 * left / seconds, 0}) * usual);
}
