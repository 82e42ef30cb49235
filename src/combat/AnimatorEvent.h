// Fires effects and sounds, once each, as the clip of a fighter's state advances: for its hurt, its
// death, the break of its shield. The state arms them as it begins.
#pragma once

#include "combat/AnimaPointEffect.h"

class AnimatorEvent : public Component {
  public:
    void SetInit();  // arms all, and hides what they will show
    void UpdateAnima(float clipTime);
    void HideMyself();

    void OnShow() override { SetInit(); }

    List<AnimaPointEffect> pointEffects;

  private:
    std::vector<bool> pointIns;  // which have fired
};
