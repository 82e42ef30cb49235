// A bullet that flies at a place.
#pragma once

#include "engine/Component.h"

class Monster8Bullet : public Component {
  public:
    void SetTarget(const Ref<Object>& newTarget) { target = newTarget; }
    Live<Object> target;
};
