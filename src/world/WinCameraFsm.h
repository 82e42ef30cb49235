// On the last state of a camera that shows a win: at its end the HUD's win display begins.
#pragma once

#include "engine/animation/StateBehaviour.h"

class WinCameraFsm : public StateBehaviour {
  public:
    void OnEnter(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;
    void OnUpdate(Animator& animator, const StateInfo& stateInfo, int layerIndex) override;

  private:
    bool isStart = false;
};
