/*
 * Launches a thrown shot shortly after it is shown and brings it to a point on the ground, either
 * by tweens that draw an arch or by steering each frame towards a spawned marker. SetMove works
 * out the point that both ways share and starts the timer that limits the flight. Meeting the
 * scenery ends it sooner, and OnHide clears what one flight would leave to the next.
 */
#include "combat/LobbedBullet.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Physics.h"

BIND(LobbedBullet, Component) {
    FIELDS(MoveDistanceZ, MoveTm, MoveDistanceY, isUseReal, MoveSpeed, isHaveSpeedAdd);
    FIELDS(bulletTarget, DeadEffect, DeadAudioClip);
}

namespace {
constexpr float longestFlight = 3;        // seconds
constexpr float deepestGround = 300;      // that it looks for
constexpr float depthWithoutGround = 20;  // below its start
constexpr float startSpeed = 10, speedGrowth = 80;
constexpr float steepest = 42;  // degrees above the way to the marker
}  // namespace

void LobbedBullet::SetCtrolMove(float speed, float moveZ) {
    MoveSpeed = speed;
    MoveDistanceZ = moveZ;
}

// Whoever spawned it still has something to tell it.
void LobbedBullet::OnShow() {
    isMove = false;
    Tool::SetCoroutine(
        *this,
        [this] {
            tempSpeed = isHaveSpeedAdd ? startSpeed : MoveSpeed;
            SetMove();
        },
        0.01f);
}

void LobbedBullet::SetMove() {
    tarPos = object.Position();
    const RayHit ground =
        Physics::Ray(tarPos, -Vector3::up, deepestGround, Data::self->sceneLayerMask);
    // The height is that of the ground below the start, taken before z is shifted. Thrown left
    // from y 5, z 10 over ground at 0, with MoveDistanceZ 8, it aims at y 0, z 2; without ground,
    // at y -15.
    tarPos.y = ground ? ground.point.y : tarPos.y - depthWithoutGround;
    tarPos.z += IsThrownRight() ? MoveDistanceZ : -MoveDistanceZ;
    DistanceToTarget = (tarPos - object.Position()).Length();
    if (isUseReal) {
        isMove = true;
        targetPosTF = Data::self->objectPool->SetSpawn(bulletTarget, tarPos);
    } else {
        PathMove();
    }
    Tool::SetCoroutine(
        *this, [this] { Pool::SetRecycleOrDestroy(object); }, longestFlight);
}

void LobbedBullet::PathMove() {
    const float half = MoveTm / 2;
    Tween::MoveZTo(object, tarPos.z, MoveTm);
    Tween::MoveYTo(object, object.Position().y + MoveDistanceY, half)
        .Ease(Ease::OutQuad)
        .OnDone([this, half] { Tween::MoveYTo(object, tarPos.y, half).Ease(Ease::InQuad); });
}

void LobbedBullet::OnFrame() {
    // With a MoveSpeed of 50, the climb from 10 takes half a second.
    if (tempSpeed < MoveSpeed) tempSpeed += speedGrowth * Tool::deltaTime;
    if (isMove) Shoot();
}

// It points above its marker, the less so the nearer it comes.
void LobbedBullet::Shoot() {
    constexpr float arrival = 0.5f;
    const float distance = (tarPos - object.Position()).Length();
    // Full tilt far out, none on arrival: launched 20 away, it starts at -45, cut to -42, and at
    // 10 away tips by -22.5. A distance of 0 at launch must not divide.
    const float ratio = DistanceToTarget > 0 ? std::min(1.f, distance / DistanceToTarget) : 0;
    object.LookAt(tarPos);
    object.Rotate({Clamp(-45 * ratio, -steepest, steepest), 0, 0});
    if (distance < arrival) isMove = false;
    // The step is never longer than what is left, so a fast shot cannot jump past the marker and
    // turn back.
    object.MoveOwn({0, 0, std::min(tempSpeed * Tool::deltaTime, distance)});
}

void LobbedBullet::OnTriggerEnter(Object& other) {
    if (other.layer != Data::self->sceneLayer) return;
    if (DeadEffect) Data::self->objectPool->SetSpawn(DeadEffect, object.Position());
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
    Pool::SetRecycleOrDestroy(object);
}

// The next one that the pool makes of it must not fly on along this arch.
void LobbedBullet::OnHide() {
    Tween::StopAll(object);
    if (targetPosTF) targetPosTF->Hide();
    targetPosTF = nullptr;
}
