// Fires effects once each as a clip advances.
#pragma once

#include "combat/AnimaPointEffect.h"

class AnimatorEvent : public Component {
  public:
    void SetInit() { fired = 0; }
    void UpdateAnima(float clipTime);

    List<AnimaPointEffect> points;  // by time

  private:
    int fired = 0;
};
