// A place at which a driver leaves the car. It doesn't act by itself: what a level does there is up
// to the scene.
#pragma once

#include "engine/Component.h"

class GetOffCar : public Component {
  public:
    void OnShow() override { isTrigger = false; }

    bool isTrigger = false;
    static inline bool beGetOffCar = false;  // the hero is on foot, because it got off
};
