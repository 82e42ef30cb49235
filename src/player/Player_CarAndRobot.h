// The two forms of the car that turns into a robot. Both are heroes, and only one of them is shown:
// the car when a level begins, and the robot from its change on.
#pragma once

#include "engine/Component.h"

class Vehicle;

class Player_CarAndRobot : public Component {
  public:
    static Ref<Player_CarAndRobot> self;

    void SetTransformRobot();
    void SetTransformCar();
    void ShowTryUseEffect();
    void HideComeCamera();
    void OnCreate() override;

    Ref<Vehicle> playerCar, playerRobort;
    Ref<Object> tryUseEffect;

  private:
    void PutInPlace(Vehicle& next, const Vehicle& last) const;
};
