// The stars of a win: each lands in its socket, and sends light through the background.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class Animator;

class SettleStars : public Component {
  public:
    void showStars(int nums);

    List<Ref<Object>> starsTF, particle_stars;  // and the burst of each
    Ref<Animator> backBGAni;                    // may be missing
    // Seconds between two stars, from a star to its burst, and from there to the light.
    float starsDelayNextTM = 0.2f, starsParticleAppearDelayTM = 0.3f, backBGAniDelayTM = 0.1f;

  private:
    Sequence Land(int star, float delay);
};
