// Holds the two forms of the car that turns into a robot. It does not turn yet: it drives and
// fights as a car.
#pragma once

#include "engine/Component.h"

class Vehicle;

class Player_CarAndRobot : public Component {
  public:
    Ref<Vehicle> playerCar, playerRobot;
};
