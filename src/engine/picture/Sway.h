// Small motions that only please the eye: coins turn, trees bend in the wind.
#pragma once

#include "engine/Component.h"

class Sway : public Component {
  public:
    Vector3 spin;     // degrees a second
    Vector3 swing;    // degrees to both sides of how it stood
    float every = 3;  // seconds from one swing to the next

    void OnCreate() override;
    void OnFrame() override;

  private:
    Quaternion rest;
    float time = 0;
};
