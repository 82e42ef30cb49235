// Flies a squad member into the level.
#pragma once

#include "engine/Component.h"

class Helicopter : public Component {
  public:
    void Skip() { object.Hide(); }  // it ends its entrance at once
};
