// On the last state of a camera that shows a win: at its end the HUD's win display begins.
#pragma once

#include "engine/animation/StateBehaviour.h"

class WinCameraFsm : public StateBehaviour {
  public:
    void OnEnter() override;
    void OnUpdate() override;

  private:
    bool isStart = false;
};
