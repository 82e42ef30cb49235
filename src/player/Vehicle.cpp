/*
 * Sets up a vehicle's health and attack, passes its state on to turret and driver, and seats the
 * driver. Player does the common work: the overrides call it first and then act on the state it
 * has left behind. Each frame the turret gets a direction, also outside an attack, since that is
 * how it finds its way back to rest. The health of the chosen vehicle is read from the saved data,
 * and its death is written there.
 */
#include "player/Vehicle.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/GameProperty.h"
#include "core/Pool.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Body.h"
#include "player/Driver.h"
#include "player/VehicleGunController.h"

BIND_ENUM(VehicleType, 通用, 霸王龙, 特暴龙, 龙王龙, 似鸡龙, 机甲霸王龙, 恐爪龙, 绯羽雀, 战神机甲,
          吉普, 战车, 海岸巡逻车, 锤臂豹, 晶蹄羚)
BIND_RECORD(DriverParentInfo) {
    FIELDS(driver, localPos, localRot, localSize);
}
BIND(Vehicle, Player) {
    FIELDS(_gunFirePointTF, _gunController, driverParentInfoLst, boardAC, boardLoopAC);
    CALL(SetKinematicFalse);
    CALL(SelfDestory);
}

void Vehicle::OnCreate() {
    Player::OnCreate();
    Data::self->CurCar = *this;
    curType = RoleType::T_Car;
    if (skillHigh <= 0) return;
    thisRigidbody->isKinematic = true;
    // Called by name, so SetKinematicFalse has to stay in the binding above. Until then physics
    // does not move the body.
    CallLater("SetKinematicFalse", 0.1f);
}

void Vehicle::SetKinematicFalse() {
    thisRigidbody->isKinematic = false;
}

// Another than the chosen one was found on the road: it is whole, and as far developed.
void Vehicle::SetInitAttribute() {
    // The numbers come from the row of this vehicle's own id, but the level from the chosen one.
    // Only the chosen one takes over saved health. A saved 0, as SetDead leaves it, gives a share
    // of the maximum instead: with a maximum of 200 and a factor of 0.5 it starts with 100.
    const Data& data = *Data::self;
    const PlayerProperty& row = data.CarPropertys[id];
    const int level = curLevel = GameDataSave::GetLevel(RoleType::T_Car, data.curCarI);
    const int saved = data._saveCar[data.curCarI].Hp;
    maxHp = curHp = row.GetHp(level);
    if (IsChosen())
        curHp =
            saved > 0 ? saved : static_cast<int>(static_cast<float>(maxHp) * temporaryHpMutiple);
    curAttackVal = DriverAttack() + row.GetDamage(level);
    maxAngry = row.MaxAngry;
}

// A guest fights as well as the chosen driver has learnt to.
int Vehicle::DriverAttack() const {
    const Data& data = *Data::self;
    const int level = GameDataSave::GetLevel(RoleType::T_Sheep, data.curPlayerI);
    return data.PlayerPropertys[DriverI()].GetDamage(level);
}

bool Vehicle::IsChosen() const {
    return id == Data::self->curCarI;
}

void Vehicle::SetDead() {
    Player::SetDead();
    if (IsChosen()) Data::self->_saveCar[id].Hp = 0;
    // Player::SetDead decides whether it is really dead; animation, driver and effect wait for
    // that.
    if (!isDead) return;
    // At once: the game may soon stand still behind an offer to go on.
    GetAnimator()->Play("Dead");
    if (driver) driver->SetState(StateEnum::Dead);
    if (DeadEffect) Data::self->objectPool->SetSpawn(DeadEffect, bodyCenterV3);
}

void Vehicle::SetState(StateEnum stateEnum) {
    Player::SetState(stateEnum);
    // Asks for the state it is in now, not the one requested, so the turret follows whatever
    // Player made of the request.
    if (_gunController) _gunController->SetShoot(curStateType == StateEnum::Attack);
}

void Vehicle::OnFrame() {
    Player::OnFrame();
    GetAttackDirection();
}

void Vehicle::GetAttackDirection() {
    if (!_gunController) return;
    const bool isAttacking = curStateType == StateEnum::Attack;
    const Ref<Biont> target = autoAttackEnemy;
    const bool hasTarget = _gunFirePointTF && isAttacking && target && !target->BeInvincible &&
                           target->GetBeInCamera();
    Vector3 direction = Vector3::forward;
    if (hasTarget) {
        const Vector3 way = target->GetShootTarPos() - _gunFirePointTF->Position();
        // Sideways distance is dropped and depth made positive, so only the height angle is left
        // and it is the same for both ways of facing: (2, 3, -4) becomes (0, 3, 4).
        direction = {0, way.y, std::abs(way.z)};
    }
    _gunController->UpdateRotate(direction, isAttacking, hasTarget, isMove);
}

// The pointer leads into the list and holds only while the list is not changed. With two entries
// for one driver the first counts.
const DriverParentInfo* Vehicle::SeatOf(RoleName roleName) const {
    for (const DriverParentInfo& seat : driverParentInfoLst)
        if (seat.driver == roleName) return &seat;
    return nullptr;
}

bool Vehicle::SetDriverPosInVehicle(RoleName roleName) {
    const DriverParentInfo* const seat = SeatOf(roleName);
    if (seat) seat->Place(*playerPos);
    return seat;
}

void DriverParentInfo::Place(Object& seat) const {
    seat.SetLocalScale(Vector3::one * localSize);
    seat.SetLocalPosition(localPos);
    seat.SetLocalEulerAngles(localRot);
}

void Vehicle::SelfDestory() {
    // The effect needs the position, so it is spawned before the vehicle is destroyed.
    if (DeadEffect) Data::self->objectPool->SetSpawn(DeadEffect, object.Position());
    object.Destroy();
    SetOn(false);
}
