/*
 * Asks Data for a menu figure, hides it and hangs it into the place given; the makers return null
 * when there is no figure, so callers must test for it. Seat joins a driver and a vehicle made
 * this way and shows him, while DriverInRobot makes a second driver for the robot's own seat.
 * Plain needs no such model and joins two templates instead.
 */
#include "garage/MenuModels.h"

#include "core/Data.h"
#include "core/RoleSheet.h"
#include "garage/Rob_Car_UIVehicle.h"
#include "garage/UiDriver.h"

namespace {
template <class Model>
Ref<Model> Make(RoleType roleType, int index, const Ref<Object>& place) {
    const Ref<Object> figure = Data::self->CreatModel(index, Vector3::zero, roleType, true);
    const Ref<Model> model = figure ? figure->Get<Model>() : nullptr;
    if (!model) return nullptr;
    model->beShowInGift = true;  // before it is first shown
    figure->Hide();
    MenuModels::PutInto(*figure, place);
    return model;
}
}  // namespace

void MenuModels::PutInto(Object& figure, const Ref<Object>& place) {
    // Without a place the figure keeps the parent it was created with.
    if (place) figure.SetParent(place, false);
}

Ref<UiDriver> MenuModels::Driver(int index, const Ref<Object>& place) {
    return Make<UiDriver>(RoleType::T_Sheep, index, place);
}
Ref<UiVehicle> MenuModels::Vehicle(int index, const Ref<Object>& place) {
    return Make<UiVehicle>(RoleType::T_Car, index, place);
}

Ref<Object> MenuModels::Pet(int index, const Ref<Object>& place) {
    const Ref<Object> figure = Data::self->CreatModel(index, Vector3::zero, RoleType::T_Pet, true);
    if (!figure) return nullptr;
    figure->Hide();
    PutInto(*figure, place);
    return figure;
}

void MenuModels::Seat(UiDriver& driver, UiVehicle& vehicle) {
    PutInto(driver.object, vehicle.driverPosTF);
    // The controller follows the vehicle's kind of seat, so this has to be repeated when he
    // changes to another vehicle.
    driver.ChangeAnimatorController(vehicle.SeatType());
    driver.object.Show();
    driver.SetUpToCar(true, false);
}

Ref<Object> MenuModels::DriverInRobot(int index, UiVehicle& robotCar) {
    const auto* const robot = As<Rob_Car_UIVehicle>(&robotCar);
    // Any vehicle but a Rob_Car_UIVehicle ends in null here, before a driver is made.
    const Ref<UiDriver> driver = robot ? Driver(index, robot->robDriverPosTF) : nullptr;
    if (!driver) return nullptr;
    driver->SetUpToCar(true, false);
    driver->SetState(UiDriver::Idle, false);  // hands off the wheel
    return driver->object;
}

Ref<Object> MenuModels::Plain(RoleType roleType, int index, Vector3 position) {
    // The index must lie within the roster's sheets; an empty entry in it is allowed and leads to
    // null below.
    const Ref<RoleSheet> sheet = RoleSheet::All(roleType)[index];
    const std::string driver = "Driver/UI/Driver", car = "Car/UI/Vehicle", pet = "Pet/UIPet/Pet";
    const Ref<Object> base = Resources::Template(OfRoster(roleType, driver, car, pet));
    const Ref<Object> figure = sheet ? Resources::Template(sheet->picture.figure) : nullptr;
    if (!base || !figure) return nullptr;
    const Ref<Object> model = Object::Copy(base, position, {});
    // The base brings the components and moves, and the picture's figure becomes the body under
    // its "Model" child. A vehicle's seat belongs to that body, so it can be looked up only after
    // this copy.
    const Ref<Object> body = Object::Copy(figure, model->FindChild("Model"));
    if (const Ref<UiVehicle> vehicle = model->Get<UiVehicle>())
        vehicle->driverPosTF = body->FindPath("Body/Seat");
    return model;
}
