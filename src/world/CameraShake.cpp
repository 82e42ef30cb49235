#include "world/CameraShake.h"

#include "engine/Random.h"

BIND(CameraShake, Component) {
    FIELDS(strength, time);
}

void CameraShake::OnShow() {
    left = time;
}

void CameraShake::MoveBack() {
    object.Parent()->Move(-moved);
    moved = {};
}

void CameraShake::OnLateFrame() {
    if (Clock::deltaTime == 0) return;  // in a pause the picture rests
    left -= Clock::deltaTime;
    if (left <= 0) return object.Hide();
    moved = Random::effects.InsideSphere() * (strength * left / time);
    moved.x = 0;  // towards the picture nobody sees it
    object.Parent()->Move(moved);
}
