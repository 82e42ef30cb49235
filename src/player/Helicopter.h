// Is to fly a squad member into the level. It does not fly yet; its entrance can only be skipped.
#pragma once

#include "engine/Component.h"

class Helicopter : public Component {
  public:
    void Skip() { object.Hide(); }  // it ends its entrance at once
};
