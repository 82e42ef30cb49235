/*
 * Copies the target's position each frame, and goes back to the origin when the target is gone or
 * null is given.
 */
#include "world/MoveWithPlatform.h"

BIND(MoveWithPlatform, Component) {}

void MoveWithPlatform::SetMove(const Ref<Object>& target) {
    targetTF = target;
    isMoving = target != nullptr;
    if (!isMoving) object.SetPosition({});
}

void MoveWithPlatform::OnFrame() {
    if (!isMoving) return;
    if (targetTF)
        object.SetPosition(targetTF->Position());
    else
        SetMove(nullptr);
}
