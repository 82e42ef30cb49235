// Shakes the camera above it each time it is shown, and hides itself when that has died down.
#pragma once

#include "engine/Component.h"

class CameraShake : public Component {
  public:
    void OnShow() override;
    void OnHide() override { MoveBack(); }
    void OnFrame() override { MoveBack(); }
    void OnLateFrame() override;

    float strength = 1;  // units
    float time = 0.3f;   // seconds

  private:
    void MoveBack();
    Vector3 moved;
    float left = 0;
};
