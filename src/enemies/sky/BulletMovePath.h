// How a shot of the craft flies: straight on, aimed once when it is fired, or after its target.
#pragma once

#include "combat/Biont.h"

enum class BulletPathEnum { ShootLine = 0, ShootTrackStart = 1, ShootTrackAlways = 2 };

struct BulletMovePath {
    // Without a target it flies straight on.
    void SetStartMove(const Ref<Object>& parent, const Ref<Biont>& target);
    void Move();  // each frame

    BulletPathEnum pathEnum = BulletPathEnum::ShootLine;
    float moveSpeed = 0, moveAspeed = 0;  // and its growth in a second

  private:
    Ref<Object> parentTF;
    Live<Biont> targetTF;
    float curMoveSpeed = 0;
};
