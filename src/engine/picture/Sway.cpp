/*
 * Turns an object away from the rotation it had at its creation, by a steady spin and a sine
 * swing.
 */
#include "engine/picture/Sway.h"

BIND(Sway, Component) {
    FIELDS(spin, swing, every);
}

void Sway::OnCreate() {
    rest = object.LocalRotation();
    // Neighbours don't move in step.
    time = std::abs(object.Position().x + object.Position().z) * 0.07f;
}

void Sway::OnFrame() {
    if (Clock::deltaTime == 0) return;
    time += Clock::deltaTime;
    // Worked out from the whole time and `rest`, so rounding errors don't add up.
    const float out = std::sin(time * 2 * Pi / std::max(every, 0.01f));
    object.SetLocalRotation(rest * Quaternion::Euler(spin * time + swing * out));
}
