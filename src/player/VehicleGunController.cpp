/*
 * Turns all gun pieces by one shared, smoothed aim. UpdateRotate expects to be called every frame:
 * it eases the aim during an attack, then gives each piece the aim, a fixed pose or a step back to
 * rest. The rest pose is the one found in OnCreate, so nothing may turn the pieces before that.
 */
#include "player/VehicleGunController.h"

#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "player/Vehicle.h"

BIND_ENUM(VehicleGunController::RotateType, X, Y, Z)
BIND_RECORD(VehicleGunController::GunConfig) {
    FIELDS(_gun, _initAttackLocalRotation, _initMoveAttackLocalRotation);
}
BIND(VehicleGunController, Component) {
    FIELDS(GunConfigs, _gunAni, _rotateType, _gunRotateOffestV3, beFan);
}

void VehicleGunController::OnCreate() {
    if (!_player) _player = GetInParents<Vehicle>();
    for (GunConfig& gun : GunConfigs) gun._initLocalRotation = gun._gun->LocalEulerAngles();
}

Vector3 VehicleGunController::AimAngles() const {
    // Only the pitch is used, added to the offset on one axis. With offset (0, 0, 90), axis Z,
    // beFan and a pitch of 20 the result is (0, 0, 70).
    const float pitch = initGunRotate.EulerAngles().x * (beFan ? -1.f : 1.f);
    Vector3 angles = _gunRotateOffestV3;
    (_rotateType == RotateType::X   ? angles.x
     : _rotateType == RotateType::Y ? angles.y
                                    : angles.z) += pitch;
    return angles;
}

void VehicleGunController::UpdateRotate(Vector3 direction, bool beAttackState, bool beAttackTarget,
                                        bool beMove) {
    // A share of the remaining way, about a sixth per frame at 60 frames a second.
    const float ease = Clock::deltaTime * 10;
    if (beAttackState)
        initGunRotate = Slerp(initGunRotate, Quaternion::LookRotation(direction), ease);
    for (const GunConfig& gun : GunConfigs) {
        if (beAttackState && beAttackTarget)
            gun._gun->SetLocalEulerAngles(AimAngles());
        else if (beAttackState)
            gun._gun->SetLocalEulerAngles(beMove ? gun._initMoveAttackLocalRotation
                                                 : gun._initAttackLocalRotation);
        else
            gun._gun->SetLocalRotation(
                Slerp(gun._gun->LocalRotation(), Quaternion::Euler(gun._initLocalRotation), ease));
    }
}

void VehicleGunController::SetShoot(bool beShoot) {
    if (_gunAni) _gunAni->SetOn(beShoot);
}
