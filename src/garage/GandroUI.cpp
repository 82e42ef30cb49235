#include "garage/GandroUI.h"

#include "engine/animation/Animator.h"

BIND(GandroUI, Component) {
    FIELDS(idleI, poseI, animator);
}

void GandroUI::OnCreate() {
    if (!animator) animator = GetInChildren<Animator>(true);
}

void GandroUI::SetAnimator(StateType state) {
    if (state == StateType::Idle) animator->SetInteger("IdleI", idleI);
    if (state == StateType::Pose) animator->SetInteger("PoseI", poseI);
    animator->SetInteger("StateI", static_cast<int>(state));
    curStateType = state;
}

void GandroUI::CheckState() {
    stateInfo = animator->State();
    if (curStateType == StateType::Pose && stateInfo.normalizedTime >= 1 &&
        stateInfo.IsName("Pose" + std::to_string(poseI)))
        SetAnimator(StateType::Idle);
}
