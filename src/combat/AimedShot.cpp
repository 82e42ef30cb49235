/*
 * Gives shots their common rules: whom they may hit, how long they last and when they have
 * arrived. ReachesAlongRoad and IsAt measure the distance to a known target, HitAhead looks for
 * one with a ray, and Hit deals the damage. HitAhead relies on the mask that OnFirstFrame sets.
 */
#include "combat/AimedShot.h"

#include "combat/MoveBoint.h"
#include "core/Data.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND(AimedShot, Component) {
    FIELDS(isAutoDestroy, autoDestroyDelayTime, Damage, DamageAddWithLevel);
    FIELDS(destroyEffectObj, bornAC, hitBiontAC, curAttack, isCirticl);
}

namespace {
// How far before a target's aim point a shot has arrived.
constexpr float arrivalOfHeroShot = 5, arrivalOfHelperShot = 3;
}  // namespace

void AimedShot::OnFirstFrame() {
    const Data& data = *Data::self;
    curLayMask = IsOfEnemy() ? data.RabbitLayerMask | data.playerLayerMask : data.enemyLayerMask;
}

void AimedShot::OnShow() {
    // This is a point in time, not a span, so each show starts a full new life.
    curAutoDestroyDelayTime = Clock::time + autoDestroyDelayTime;
}

bool AimedShot::IsFront() {
    const Ref<Player> hero = Data::self->CurPlayer;
    return IsOfPlayer() && hero && hero->IsTargetBeside();
}

bool AimedShot::IsExpired() const {
    return curAutoDestroyDelayTime <= Clock::time;
}

bool AimedShot::IsOutOfPlay() const {
    return !CameraMgr::self || !CameraMgr::self->IsInCameraView(object.Position().z) ||
           !Data::self->beGameRunning;
}

bool AimedShot::ReachesAlongRoad(Biont& target, float speed) {
    const float way = std::abs(ReachOf(object, arrivalOfHeroShot) - target.GetShootTarPos().z);
    // Compares the rest of the way with one frame's flight: at speed 100 and 0.02 seconds, 2 units
    // or less count as arrival, so the shot does not step over its target.
    return way <= speed * Clock::deltaTime || IsFront();
}

bool AimedShot::IsAt(Biont& target) const {
    if (target.isDead || target.BeInvincible) return false;
    const Vector3 aim = target.GetShootTarPos();
    const float radius = target.GetCapsuleCollider()->radius;
    // Only z and y must lie within the capsule's radius of the aim point; x is not compared.
    return std::abs(ReachOf(object, arrivalOfHelperShot) - aim.z) <= radius &&
           std::abs(object.Position().y - aim.y) <= radius;
}

// The ray is as long as this frame's flight, so a fast shot cannot skip a thin collider.
bool AimedShot::HitAhead(float speed) const {
    const RayHit hit =
        Physics::Ray(object.Position(), object.Forward(), speed * Clock::deltaTime, curLayMask);
    if (!hit) return false;
    if (const Ref<Biont> biont = hit.object->Get<Biont>()) Hit(*biont);
    // True also for something that is no Biont: the shot was stopped, but nobody was hurt.
    return true;
}

void AimedShot::Hit(Biont& biont) const {
    biont.SetReceiveAttack(curAttack, Vector3::zero, isCirticl, HurtType::Red, 0, false);
}

bool AimedShot::CanBeHit(const Ref<Biont>& biont) {
    return biont && !biont->isDead && !biont->BeInvincible && biont->GetBeInCamera();
}

Ref<Biont> AimedShot::TouchedEnemy(const Object& other) const {
    if (IsOfEnemy() || other.layer != Data::self->enemyLayer) return nullptr;
    const Ref<Biont> biont = other.Get<Biont>();
    // An invincible enemy is still returned here, unlike in CanBeHit.
    return biont && !biont->isDead ? biont : nullptr;
}
