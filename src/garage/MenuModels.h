// Makes the menus' figures of drivers, vehicles and pets for the screens that show them. They come
// hidden, and leave the garage alone.
#pragma once

#include "core/RoleType.h"
#include "engine/Object.h"

class UiDriver;
class UiVehicle;

namespace MenuModels {
Ref<UiDriver> Driver(int index, const Ref<Object>& place);
Ref<UiVehicle> Vehicle(int index, const Ref<Object>& place);
Ref<Object> Pet(int index, const Ref<Object>& place);

void PutInto(Object& figure, const Ref<Object>& place);  // as it stands there
void Seat(UiDriver& driver, UiVehicle& vehicle);         // and shows him
// A driver of his own for the robot that a car turns into.
Ref<Object> DriverInRobot(int index, UiVehicle& robotCar);
// The figure of the role's picture with the moves that all have, for a role without a model of its
// own.
Ref<Object> Plain(RoleType roleType, int index, Vector3 position);
}  // namespace MenuModels
