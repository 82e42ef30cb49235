// Somebody who sits on a figure of the roster's carousel, and strikes a pose with it.
#pragma once

#include "player/Gandro.h"

class GandroUI : public CarGandro {
  public:
    void OnCreate() override;
    void OnShow() override { SetStateType(StateType::Idle); }
};
