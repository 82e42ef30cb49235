// Objects of a scene that win a level: a place to reach, and a distance to fly.
#pragma once

#include "engine/Component.h"

class WinPoint : public Component {
  public:
    void OnShow() override { isCollider = false; }
    void OnTriggerEnter(Object& other) override;

    bool isCollider = false;  // the hero was there
};

// Stands on the waves of a plane stage.
class ReachEndFlyMode : public Component {
  public:
    void OnFirstFrame() override;
    void OnFrame() override;

    float speed = 5;  // distance a second; three times as much while the stage accelerates
    float targetDis = 0, curDis = 0;
    bool isReachEnd = false;
};
