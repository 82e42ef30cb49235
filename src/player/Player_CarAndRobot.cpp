/*
 * Swaps the hero between two vehicles, one shown and one hidden. Each change hides the old form,
 * makes the new one Data's CurPlayer, shows it, and has PutInPlace hand over position, HP and
 * facing and turn the followers to it. Going to the robot also moves the driver, the platform and
 * an unfinished drive-in across.
 */
#include "player/Player_CarAndRobot.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/physics/Body.h"
#include "player/Driver.h"
#include "player/FollowC.h"
#include "player/Vehicle.h"
#include "world/CameraMgr.h"
#include "world/ElevatorMove.h"
#include "world/StartPoint.h"

BIND(Player_CarAndRobot, Component) {
    FIELDS(playerCar, playerRobort, tryUseEffect);
    CALL(SetTransformRobot);
    CALL(SetTransformCar);
    CALL(ShowTryUseEffect);
    CALL(HideComeCamera);
}

Ref<Player_CarAndRobot> Player_CarAndRobot::self;

void Player_CarAndRobot::OnCreate() {
    self = *this;
    playerCar->object.Show();
    playerRobort->object.Hide();
    SetActive(tryUseEffect, false);
}

// The next form stands where the last one stood, with its HP, and is the hero.
void Player_CarAndRobot::PutInPlace(Vehicle& next, const Vehicle& last) const {
    next.object.SetPosition(last.object.Position());
    // With 300 of 500 HP left the next form goes on with 300, but with IsShiYong it starts at its
    // own full maxHp.
    next.curHp = next.IsShiYong ? next.maxHp : last.curHp;
    next.SetRotation(last.IsLookRight());
    if (CameraMgr::self) CameraMgr::self->SetFollowTarget(next.object);
    if (FollowC::self) FollowC::self->player = next;
}

void Player_CarAndRobot::SetTransformRobot() {
    Vehicle &car = *playerCar, &robot = *playerRobort;
    // A second call finds the robot as hero and does nothing.
    if (Data::self->CurPlayer != &car) return;
    const Ref<Object> driverObj = car.driverObj();
    const bool isOnPlane = car.isOnPlane();
    const Ref<ElevatorMove> platform = car.elevatorMove;
    driverObj->SetParent(object);  // it stays in sight while the car goes
    car.object.Hide();
    // Set before Show, so that whatever runs as the robot appears already finds it as the hero.
    Data::self->CurPlayer = robot;
    robot.object.Show();
    robot.SetDriverObj(driverObj);
    robot.SetDriverPosInVehicle(robot.driver->_roleName);
    robot.SeatDriver(robot.playerPos);
    robot.driver->SetVehicle(robot);
    robot.driver->SetState(Player::StateEnum::Move);
    // Its HP would else be read again in its first frame.
    robot.SetInit();
    // After SetInit, so that the HP taken over from the car stands.
    PutInPlace(robot, car);
    if (isOnPlane) robot.SetAboutPlane(true, platform);
    robot.thisRigidbody->velocity = Vector3::zero;
    // A car that turned late has already driven in.
    if (car.isComeEnd) robot.isComeEnd = true;
    if (!robot.isComeEnd) StartPoint::StartMoveWith(robot);
    SoundEffectMgr::self->SetPlayEffectAC(robot.driver->EntranceVoice());
}

void Player_CarAndRobot::SetTransformCar() {
    playerRobort->object.Hide();
    Data::self->CurPlayer = *playerCar;
    playerCar->object.Show();
    // Copied first, because PutInPlace decides the HP by it.
    playerCar->IsShiYong = playerRobort->IsShiYong;
    PutInPlace(*playerCar, *playerRobort);
}

void Player_CarAndRobot::ShowTryUseEffect() {
    // Off and on again, so that an effect still showing starts afresh.
    SetActive(tryUseEffect, false);
    SetActive(tryUseEffect, true);
}

void Player_CarAndRobot::HideComeCamera() {
    if (const Ref<StartPoint> start = Data::self->curStartPoint) start->comeCamera->Hide();
}
