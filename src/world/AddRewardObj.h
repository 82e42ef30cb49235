// Drops the coins of a beaten enemy.
#pragma once

#include "engine/Component.h"

class AddRewardObj : public Component {
  public:
    void SetAddRewardObj(Object& beaten);
};
