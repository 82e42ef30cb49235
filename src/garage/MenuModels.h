// Makes the menus' figures of drivers, vehicles and pets for the screens that show them. They come
// hidden, and leave the garage alone.
#pragma once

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
}  // namespace MenuModels
