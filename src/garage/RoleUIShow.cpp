/*
 * Makes the figures that the screen may need when it is created, then switches between them
 * instead of making new ones. The three lists are filled in roster order, so a roster index is
 * also a list index; an entry may be empty, and Has is asked before one is used. ShowRole leads to
 * one of three methods, which hide what was there before they show the next. `last` remembers the
 * vehicle and its driver, so that a repeated call doesn't disturb them.
 */
#include "garage/RoleUIShow.h"

#include "core/Data.h"
#include "engine/animation/Animator.h"
#include "garage/MenuModels.h"
#include "garage/Rob_Car_UIVehicle.h"
#include "garage/UiDriver.h"
#include "garage/UiRabbit.h"

BIND(RoleUIShow, Component) {
    FIELDS(canShowAll, roleType, sheepPos, carPos, rabbitPos, sheepOnCarAngle);
    FIELDS(sheepLists, carLists, rabbitLists);
    CALL(Hide);
}

namespace {
// With three places, index 2 gets the third and index 5 falls back to the first. Without places
// the result is null.
Ref<Object> PlaceOf(const List<Ref<Object>>& places, int index) {
    if (places.IsEmpty()) return nullptr;
    return places[index < places.Count() ? index : 0];
}
// False for -1, for an index past the end and for an entry that couldn't be made. The list of a
// role type that this screen doesn't show stays empty and fails here, too.
template <class Model>
bool Has(const List<Ref<Model>>& models, int index) {
    return index >= 0 && index < models.Count() && models[index];
}
}  // namespace

void RoleUIShow::OnCreate() {
    const auto shows = [this](RoleType wanted) { return canShowAll || roleType == wanted; };
    if (shows(RoleType::T_Sheep))
        for (int i = 0; i < Data::MaxPlayer; ++i)
            sheepLists.Add(MenuModels::Driver(i, PlaceOf(sheepPos, i)));
    if (shows(RoleType::T_Car))
        for (int i = 0; i < Data::MaxCar; ++i)
            carLists.Add(MenuModels::Vehicle(i, PlaceOf(carPos, i)));
    if (shows(RoleType::T_Pet))
        for (int i = 0; i < Data::MaxRabbit; ++i)
            rabbitLists.Add(MenuModels::Pet(i, PlaceOf(rabbitPos, i)));
    // Starts with empty entries, so that SeatInRobot can look up a driver by index and make his
    // copy when it is first needed.
    robotRoleList.assign(Data::MaxPlayer, nullptr);
}

// `last` stays as it is. ShowVehicle also asks whether the vehicle is active, so one that was
// hidden here is set up again.
void RoleUIShow::Hide() {
    for (const Ref<UiDriver>& driver : sheepLists)
        if (driver) driver->object.Hide();
    for (const Ref<UiVehicle>& vehicle : carLists)
        if (vehicle) vehicle->object.Hide();
    for (const auto* others : {&rabbitLists, &robotRoleList})
        for (const Ref<Object>& other : *others) SetActive(other, false);
}

void RoleUIShow::ShowRole(RoleType type, int roleI, int rolei) {
    switch (type) {
        case RoleType::T_Pet:
            return ShowPet(roleI);
        case RoleType::T_Car:
            return ShowVehicle(roleI, rolei);
        case RoleType::T_Sheep:
            return ShowDriver(roleI, rolei);
    }
}

// A pet that already stands there isn't hidden and shown again, which leaves its animation alone.
// An index without a pet clears the stage.
void RoleUIShow::ShowPet(int roleI) {
    const bool isThere = Has(rabbitLists, roleI);
    if (isThere && rabbitLists[roleI]->IsActiveSelf()) return;
    Hide();
    if (isThere) rabbitLists[roleI]->Show();
}

void RoleUIShow::ShowDriver(int roleI, int chosenI) {
    Hide();
    if (!Has(sheepLists, roleI)) return;
    UiDriver& driver = *sheepLists[roleI];
    driver.object.Show();
    // The same figure may have been seated in a vehicle by ShowVehicle, so he is put back in his
    // own place and out of his pose for the car.
    MenuModels::PutInto(driver.object, PlaceOf(sheepPos, roleI));
    driver.ChangeToCommonAnimController();
    driver.SetUpToCar(false, false);
    if (Has(sheepLists, chosenI)) sheepLists[chosenI]->ChangeToCommonAnimController();
}

// The comparison comes before Hide, because hiding would interrupt a vehicle that is to go on. A
// different driver or a new spawn number counts as a change, even with the same vehicle.
void RoleUIShow::ShowVehicle(int roleI, int driverI) {
    const Ref<Object> next = Has(carLists, roleI) ? Ref<Object>(carLists[roleI]->object) : nullptr;
    // What is there already goes on with what it does, such as being a robot.
    if (next && next->IsActive() && next == last.vehicle && driverI == last.driverI &&
        next->SpawnNumber() == last.spawnNumber)
        return;
    Hide();
    if (!next) return;
    UiVehicle& vehicle = *carLists[roleI];
    vehicle.object.Show();
    // Noted before the driver is looked at, so that a vehicle without one (-1) is recognised the
    // next time as well.
    last = {next, next->SpawnNumber(), driverI};
    if (roleI < sheepOnCarAngle.Count())
        vehicle.driverPosTF->SetLocalEulerAngles(sheepOnCarAngle[roleI]);
    // This car begins with its change of form, others with their effect and the idle state.
    if (vehicle._name == VehicleName::变形车) {
        ShowUISpecialIdle(RoleType::T_Car, roleI);
    } else {
        vehicle.SetShowEffectParticle();
        vehicle.SetState(UiVehicle::Idle, false);
    }
    if (!Has(sheepLists, driverI)) return;
    if (vehicle._name == VehicleName::变形车) SeatInRobot(vehicle, driverI);
    MenuModels::Seat(*sheepLists[driverI], vehicle);
}

// The car and the robot have a seat each, and the change hides one of them.
void RoleUIShow::SeatInRobot(UiVehicle& robotCar, int driverI) {
    // A reference into the list, so the new copy is kept there: the next call finds it and Hide
    // reaches it. ShowVehicle has checked driverI against sheepLists.
    Ref<Object>& copy = robotRoleList[driverI];
    if (!copy) copy = MenuModels::DriverInRobot(driverI, robotCar);
    copy->Show();
}

void RoleUIShow::ShowUISpecialIdle(RoleType type, int index) {
    if (type == RoleType::T_Pet) {
        if (Has(rabbitLists, index)) rabbitLists[index]->Get<UiRabbit>()->OnClickToSpecialIdle();
    } else if (type == RoleType::T_Sheep) {
        if (Has(sheepLists, index)) sheepLists[index]->SetState(UiDriver::Interact, true);
    } else if (Has(carLists, index)) {
        UiVehicle& vehicle = *carLists[index];
        // The animator knows the present form, so repeated calls turn the car into a robot and
        // back.
        const bool isRobot = vehicle.myAnimator->GetBool("IsRobot");
        vehicle.SetState(vehicle._name != VehicleName::变形车 ? UiVehicle::SpecialIdle
                         : isRobot                            ? UiVehicle::ToCar
                                                              : UiVehicle::ToRobot,
                         true);
    }
}
