// The pigs that fight beside the shoe pig: on foot, asleep by the road, dropped out of a bubble, or
// under a balloon (a kung-fu wolf's, in all but its way down).
#pragma once

#include "enemies/land/TambrelEnemy.h"

class PigNormal : public Enemy {};

class ComeIdlePigNormal : public EnemyComeIdleNormal {};

class BubbleDownPigNormal : public EnemyBubbleDownNormal {};

// Sinks from above until its balloon holds it over the hero; only then can anybody hit it.
class EnterBalloonPigDown : public StateOf<TambrelEnemy> {
  public:
    EnterBalloonPigDown() : StateOf(Enter) {}
    void OnEnter() override;
    void OnStep() override;

    Vector3 adjustPos;        // from the hero
    float targetH = 0;        // above the hero
    float moveDownSpeed = 0;  // units a second

  private:
    float speed = 0;
};
