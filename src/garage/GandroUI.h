// Somebody who sits on a figure of the roster's carousel, and strikes a pose with it.
#pragma once

#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"

class GandroUI : public Component {
  public:
    enum class StateType { None = 0, Idle = 1, Pose = 2 };  // his animator's "StateI"

    void SetStateType(StateType state) { SetAnimator(state); }

    void OnCreate() override;
    void OnShow() override { SetAnimator(StateType::Idle); }
    void OnFrame() override { CheckState(); }

    int idleI = 0, poseI = 0;  // which of his idles and poses
    Ref<Animator> animator;
    StateType curStateType = StateType::None;
    StateInfo stateInfo;

  private:
    void SetAnimator(StateType state);
    void CheckState();  // back to idle after a pose
};
