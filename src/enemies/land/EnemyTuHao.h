// The golden wolf: it pops up beside the road and slides onto it.
#pragma once

#include "combat/Enemy.h"

class EnemyTuHao : public Enemy {
  public:
    void SetComeState() override;

    // Where one appears that a room has put onto the road itself, from there along x.
    float besideRoad = 0;
};
