// The arrow that sends a waiting hero on.
#pragma once

#include "engine/Component.h"

class GoRight : public Component {
  public:
    void showGoRight(bool beshow) { object.SetActive(beshow); }
};
