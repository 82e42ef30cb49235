// What all straight shots share: whose they are, and on which layer their targets stand.
#pragma once

#include "engine/Component.h"

class Bullet : public Component {
  public:
    enum class SelfType { Player = 0, Enemy = 1, FollowT = 2, Car = 3, SupportPlane = 4 };

    void OnCreate() override { SetCheckTargetLayerMask(); }
    void SetCheckTargetLayerMask();

    SelfType selfType = SelfType::Player;
    int attackTargetLayer = 0;
};
