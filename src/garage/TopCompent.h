// Stamina, coins and diamonds, at the top of a screen. It does nothing yet.
#pragma once

#include "engine/Component.h"

class TopCompent : public Component {
  public:
};
