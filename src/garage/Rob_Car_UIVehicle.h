// The figure of the car that turns into a robot and back.
#pragma once

#include "garage/UiVehicle.h"

class Rob_Car_UIVehicle : public UiVehicle {
  public:
    void SetRobotShow();  // it already is the robot

    Ref<Object> robDriverPosTF;  // the robot's seat
    List<Ref<Object>> carObjs, robotObjs;

  protected:
    void SubOnEnable() override;

  private:
    void ShowForm(bool isRobot);
};
