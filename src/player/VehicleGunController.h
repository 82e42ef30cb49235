// A vehicle's turret: its pieces turn together towards the hero's target, take a pose while it
// fires at nobody, and ease back to rest.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Vehicle;

class VehicleGunController : public Component {
  public:
    enum class RotateType { X = 0, Y = 1, Z = 2 };  // the axis that carries the aim
    struct GunConfig {
        Ref<Object> _gun;
        Vector3 _initAttackLocalRotation, _initMoveAttackLocalRotation;  // without a target
        Vector3 _initLocalRotation;                                      // at rest
    };

    void UpdateRotate(Vector3 direction, bool beAttackState, bool beAttackTarget, bool beMove);
    void SetShoot(bool beShoot);  // its firing animation
    void OnCreate() override;

    List<GunConfig> GunConfigs;
    Ref<Animator> _gunAni;
    RotateType _rotateType = RotateType::Z;
    Vector3 _gunRotateOffestV3;
    bool beFan = false;  // the pieces are mounted the wrong way round
    Ref<Vehicle> _player;

  private:
    Vector3 AimAngles() const;
    Quaternion initGunRotate;
};
