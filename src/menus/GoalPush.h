// The role that a goal or result screen offers. It does nothing yet.
#pragma once

#include "engine/Component.h"

class GoalPush : public Component {
  public:
    void showPushDetails() {}
};
