// The hero as it drives through a level: the chosen vehicle, with its turret and a driver on its
// seat. All game logic runs here; the driver only mirrors it.
#pragma once

#include "player/DriverParentInfo.h"
#include "player/Player.h"
#include "player/VehicleType.h"

class VehicleGunController;

class Vehicle : public Player {
  public:
    // Moves the seat to where this driver fits; false when the vehicle has no place for it.
    bool SetDriverPosInVehicle(RoleName roleName);
    const DriverParentInfo* SeatOf(RoleName roleName) const;  // null when it has none
    void SetKinematicFalse();
    void SelfDestory();
    bool IsChosen() const;  // in the garage, and not found on the road
    int DriverAttack() const;

    void SetInitAttribute() override;
    void SetState(StateEnum stateEnum) override;
    void GetAttackDirection() override;  // aims the turret
    void SetDead() override;
    void OnCreate() override;
    void OnFrame() override;

    Ref<Object> _gunFirePointTF;
    Ref<VehicleGunController> _gunController;
    List<DriverParentInfo> driverParentInfoLst;
    Ref<AudioClip> boardAC, boardLoopAC;
};
