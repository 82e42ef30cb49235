// Knows phones whose screen has a notch.
#pragma once

#include "engine/Component.h"

class UISwitchScene : public Component {
  public:
    static Ref<UISwitchScene> Instance;

    bool CheckIphone() const;
    void OnCreate() override { Instance = *this; }

    bool beTestiphone = false;  // treats any device as one of them
};
