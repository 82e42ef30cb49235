/*
 * Makes one figure for the role given by its fields, puts it under its own object and keeps it in
 * roleObj. SetInit does nothing while roleObj is set; the methods that pose the figure accept an
 * empty one, since its model may be missing. OnShow makes it anew when the seated driver is no
 * longer the chosen one.
 */
#include "garage/RoleUiShowSingle.h"

#include "core/Data.h"
#include "garage/MenuModels.h"
#include "garage/Rob_Car_UIVehicle.h"
#include "garage/UiDriver.h"

BIND(RoleUiShowSingle, Component) {
    FIELDS(roleType, roleI, beShowSheep, beShowSheepSelect, beRobotShow, roleObj);
    CALL(SetGiftShow);
    CALL(SetShowEffectParticle);
}

void RoleUiShowSingle::SetInit() {
    if (roleObj) return;
    if (roleType == RoleType::T_Pet) {
        roleObj = MenuModels::Pet(roleI, object);
    } else if (roleType == RoleType::T_Sheep) {
        if (const Ref<UiDriver> driver = MenuModels::Driver(roleI, object))
            roleObj = driver->object;
    } else if (const Ref<UiVehicle> vehicle = MenuModels::Vehicle(roleI, object)) {
        roleObj = vehicle->object;
        if (beShowSheep) SeatDriver();
    }
    SetActive(roleObj, true);
    if (beRobotShow) ShowRobot();
}

// Needs roleObj to be a vehicle already, so SetInit calls it after setting that. The driver is
// noted in `seated`, with which OnShow compares the choice.
void RoleUiShowSingle::SeatDriver() {
    UiVehicle& vehicle = *roleObj->Get<UiVehicle>();
    seated = beShowSheepSelect ? Data::self->curPlayerI : 0;
    if (const Ref<UiDriver> driver = MenuModels::Driver(seated, nullptr))
        MenuModels::Seat(*driver, vehicle);
    if (const Ref<Object> second = MenuModels::DriverInRobot(seated, vehicle)) second->Show();
}

// Another driver may have been chosen since it was made.
void RoleUiShowSingle::OnShow() {
    if (!beShowSheepSelect || !roleObj || seated == Data::self->curPlayerI) return;
    // roleObj has to be empty before SetInit, which would otherwise return at once and leave no
    // new figure.
    std::exchange(roleObj, nullptr)->Destroy();
    SetInit();
}

void RoleUiShowSingle::ShowRobot() {
    // Does nothing for a figure without this component.
    if (const Ref<Rob_Car_UIVehicle> robot = roleObj ? roleObj->Get<Rob_Car_UIVehicle>() : nullptr)
        robot->SetRobotShow();
}

// stateI is a state of the vehicle or of the driver, whichever the figure is. A pet is shown, but
// gets no state.
void RoleUiShowSingle::SetShow(int stateI, bool backIdle) {
    SetActive(roleObj, true);
    if (stateI == -1 || !roleObj) return;
    if (const Ref<UiVehicle> vehicle = roleObj->Get<UiVehicle>())
        vehicle->SetState(stateI, backIdle);
    else if (const Ref<UiDriver> driver = roleObj->Get<UiDriver>())
        driver->SetState(stateI, backIdle);
}

// beGift makes a difference for a driver only. A vehicle takes its gift pose last, after its
// effect or its form as a robot.
void RoleUiShowSingle::SetGiftShow(bool beGift) {
    if (!roleObj) return;
    if (const Ref<UiVehicle> vehicle = roleObj->Get<UiVehicle>()) {
        if (vehicle->_name != VehicleName::变形车)
            vehicle->SetShowEffectParticle();
        else if (beRobotShow)
            ShowRobot();
        vehicle->SetGiftPose();
    } else if (const Ref<UiDriver> driver = roleObj->Get<UiDriver>()) {
        beGift ? driver->SetGiftShow() : driver->SetLiBaoShow();
    }
}

void RoleUiShowSingle::SetShowEffectParticle() {
    const Ref<UiVehicle> vehicle = roleObj ? roleObj->Get<UiVehicle>() : nullptr;
    if (vehicle) vehicle->SetShowEffectParticle();
}
