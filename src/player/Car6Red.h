// Flashes red each time it is shown.
#pragma once

#include "engine/Component.h"

class TurnRed;

class Car6Red : public Component {
  public:
    void OnShow() override;

    Ref<TurnRed> turnRed;
};
