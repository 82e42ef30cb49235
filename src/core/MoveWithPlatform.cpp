/*
 * Puts its object where the platform is in each frame.
 */
#include "core/MoveWithPlatform.h"

BIND(MoveWithPlatform, Component) {}

void MoveWithPlatform::SetMove(const Ref<Object>& target) {
    targetTF = target;
    isMoving = target != nullptr;
    JumpTo(isMoving ? target->Position() : Vector3::zero);
}

void MoveWithPlatform::JumpTo(Vector3 place) {
    // Children go along with their parent, so a jump from 2 to 5 moves each by -3 to stay in
    // place.
    const Vector3 way = place - object.Position();
    object.SetPosition(place);
    for (const Ref<Object>& child : object.Children()) child->Move(-way);
}

void MoveWithPlatform::OnFrame() {
    if (!isMoving) return;
    if (targetTF)
        object.SetPosition(targetTF->Position());
    else
        SetMove(nullptr);
}
