/*
 * Eases guns and muzzles round, a share of the remaining angle in each frame. Two of the classes
 * get their direction from DirectionToTarget, which knows only up, down and ahead; which side that
 * is depends on how the parts above are turned. RobotTunRotate copies the rotation of another part
 * instead.
 */
#include "player/GunAim.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "player/Vehicle.h"

BIND(RobotTunRotate, Component) {
    FIELDS(gunTF, targetTF);
}
BIND(SetFirePointRotate, Component) {
    FIELD(farther);
}
BIND(SetGunTFRotate, Component) {
    FIELDS(GunTF, playerSelf);
}

namespace {
float Ease() {
    // A frame of 0.02 seconds gives a share of 0.2.
    return Clock::deltaTime * 10;
}

void TurnTowards(Object& part, Quaternion localRotation, float ease) {
    part.SetLocalRotation(Slerp(part.LocalRotation(), localRotation, ease));
}

// Straight ahead without a target that can be hit; the side does not matter.
Vector3 DirectionToTarget(const Ref<Biont>& target, Vector3 from) {
    if (!target || target->BeInvincible || target->isDead || !target->GetBeInCamera())
        return Vector3::forward;
    const Vector3 way = target->GetShootTarPos() - from;
    // A target 2 higher and 6 behind gives (0, 2, 6), just as one 6 ahead does.
    return {0, way.y, std::abs(way.z)};
}

Ref<Biont> TargetOf(const Ref<Player>& hero) {
    return hero ? Ref<Biont>(hero->autoAttackEnemy) : nullptr;
}
}  // namespace

void RobotTunRotate::OnCreate() {
    if (!_player) _player = GetInParents<Vehicle>();
    initLocalAngle = gunTF->LocalEulerAngles();
}

void RobotTunRotate::OnFrame() {
    // While attacking, the rotation is matched in world space; at rest it returns to the local
    // angles kept by OnCreate.
    if (_player->curStateType == Player::StateEnum::Attack)
        gunTF->SetRotation(Slerp(gunTF->Rotation(), targetTF->Rotation(), Ease()));
    else
        TurnTowards(*gunTF, Quaternion::Euler(initLocalAngle), Ease());
}

Ref<Biont> SetFirePointRotate::Target() const {
    return TargetOf(Data::self->CurPlayer);
}

void SetFirePointRotate::OnFrame() {
    // Moved before aiming, because the direction is measured from this position.
    if (farther) object.SetPosition(farther->Position());
    TargetPos = DirectionToTarget(Target(), object.Position());
    TurnTowards(object, Quaternion::LookRotation(TargetPos), Ease());
}

void SetGunTFRotate::OnShow() {
    // The pose at the moment of showing becomes the rest pose that UpdateRotate goes back to.
    initSelfAngle = object.LocalEulerAngles();
    initGunAngle = GunTF->LocalEulerAngles();
}

void SetGunTFRotate::OnFrame() {
    // This pulls the gun straight in every frame, so an aim lasts only as long as UpdateRotate
    // keeps being called.
    TurnTowards(*GunTF, Quaternion{}, Ease());
}

bool SetGunTFRotate::UpdateRotate(bool beAttack) {
    using enum Player::StateEnum;
    const Player::StateEnum state = playerSelf->curStateType;
    // Moving without attacking also counts: the gun is then held straight ahead.
    const bool isAiming = (beAttack || playerSelf->isMove) &&
                          (state == Attack || state == SpecialAttack || state == Move);
    if (!isAiming) {
        object.SetLocalEulerAngles(initSelfAngle);
        // Half the speed of Ease, so the gun sinks back more slowly than it aims.
        TurnTowards(*GunTF, Quaternion::Euler(initGunAngle), Clock::deltaTime * 5);
        return false;
    }
    // The side has to be set here, since the direction below carries none.
    object.SetEulerAngles({0, playerSelf->IsLookRight() ? 0.f : 180.f, 0});
    const Vector3 way =
        beAttack ? DirectionToTarget(TargetOf(playerSelf), GunTF->Position()) : Vector3::forward;
    TurnTowards(*GunTF, Quaternion::LookRotation(way), Ease());
    return true;
}
