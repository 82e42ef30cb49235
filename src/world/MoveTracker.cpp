/*
 * Steers a flyer at a target while its speed changes by moveASpeed; once the target is dead, gone
 * or passed on z, the last heading is kept.
 */
#include "world/MoveTracker.h"

#include "core/Tool.h"

void MoveTracker::SetInit(Object& parentTF, Object& trackerTF) {
    targetParentTF = parentTF;
    tarckerObj = trackerTF.Get<ObjectBase>();
    BeLeft = trackerTF.Position().z < parentTF.Position().z;
    BeLostTracker = false;
}

bool MoveTracker::HasPassed() const {
    const float way = tarckerObj->object.Position().z - targetParentTF->Position().z;
    return BeLeft ? way > 0 : way < 0;
}

void MoveTracker::Update() {
    moveSpeed += moveASpeed * Tool::deltaTime;
    // The order matters: BeCheckMoveEnd drops a dead target, and its true answer keeps HasPassed
    // from using the null reference.
    BeLostTracker = BeLostTracker || BeCheckMoveEnd() || HasPassed();
    if (!BeLostTracker) targetParentTF->LookAt(tarckerObj->object.Position());
    targetParentTF->MoveOwn({0, 0, moveSpeed * Tool::deltaTime});
}

bool MoveTracker::BeCheckMoveEnd() {
    if (tarckerObj && tarckerObj->isDead) tarckerObj = nullptr;
    return !tarckerObj;
}
