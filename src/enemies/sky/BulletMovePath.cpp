/*
 * Moves a shot along its own z axis, at a speed that changes steadily from moveSpeed.
 */
#include "enemies/sky/BulletMovePath.h"

#include "engine/Clock.h"

BIND_ENUM(BulletPathEnum, ShootLine, ShootTrackStart, ShootTrackAlways)
BIND_RECORD(BulletMovePath) {
    FIELDS(pathEnum, moveSpeed, moveAspeed);
}

void BulletMovePath::SetStartMove(const Ref<Object>& parent, const Ref<Biont>& target) {
    parentTF = parent;
    targetTF = target;
    curMoveSpeed = moveSpeed;
    if (pathEnum == BulletPathEnum::ShootTrackStart && target)
        parentTF->LookAt(target->GetShootTarPos());
}

void BulletMovePath::Move() {
    // The speed changes before the step: at 10 with growth 5, a frame of 0.1 s moves it 1.05.
    curMoveSpeed += moveAspeed * Clock::deltaTime;
    const bool isTracking = pathEnum == BulletPathEnum::ShootTrackAlways && targetTF;
    // Once the target is dead, the last heading stays.
    if (isTracking && !targetTF->isDead) parentTF->LookAt(targetTF->GetShootTarPos());
    parentTF->MoveOwn({0, 0, curMoveSpeed * Clock::deltaTime});
}
