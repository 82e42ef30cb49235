/*
 * Keeps riding figures in step with their animators. SetStateType passes a state on as integers,
 * and OnFrame reads the running clip back and returns to Idle when a passing one has ended. The
 * car's figure and the plane's work alike, but the latter takes its choice of clips from the pet
 * that carries it.
 */
#include "player/Gandro.h"

#include "combat/Tints.h"
#include "engine/animation/Animator.h"
#include "player/FollowC.h"

BIND_ENUM(CarGandro::StateType, None, Idle, Pose, Hurt, Win, Skill, Stun)
BIND_ENUM(PlaneGandro::StateType, None, Idle, Pose, Rush)
BIND(CarGandro, Component) {
    FIELD(idleI);
    CALL(SetStateType);
}
BIND(PlaneGandro, Component) {
    FIELDS(followc, curStateType);
    CALL(SetStateType);
}
BIND(Car6Red, Component) {
    FIELD(turnRed);
}

void CarGandro::OnCreate() {
    animator = GetInChildren<Animator>(true);
    poseI = 0;
}

void CarGandro::OnShow() {
    // Started by name, without waiting for a transition; idleI 2 plays "Idle2".
    animator->Play("Idle" + std::to_string(idleI));
}

void CarGandro::SetStateType(StateType state) {
    if (state == StateType::Idle) animator->SetInteger("IdleI", idleI);
    // The variant is set before StateI, so it is in place when the state changes.
    if (state == StateType::Pose) animator->SetInteger("PoseI", poseI);
    animator->SetInteger("StateI", static_cast<int>(state));
    curStateType = state;
}

void CarGandro::OnFrame() {
    stateInfo = animator->State();
    std::string clip;
    if (curStateType == StateType::Pose) clip = "Pose" + std::to_string(poseI);
    if (curStateType == StateType::Hurt) clip = "Hurt";
    if (curStateType == StateType::Win) clip = "Win";
    if (curStateType == StateType::Skill) clip = "Skill";
    // Right after a change the animator may still report the old clip, perhaps past its end, so
    // the name must match too. Idle and Stun give no name and last until the next call.
    if (!clip.empty() && stateInfo.IsName(clip) && stateInfo.normalizedTime >= 1)
        SetStateType(StateType::Idle);
}

void PlaneGandro::OnCreate() {
    animator = GetInChildren<Animator>(true);
    if (!followc) followc = GetInParents<FollowC>();
    // One number of the pet picks all three variants; without a pet it is 0.
    idleI = poseI = rushI = followc ? followc->ridersMoves : 0;
    SetStateType(StateType::Idle);
}

void PlaneGandro::SetStateType(StateType state) {
    if (state == StateType::Idle) animator->SetInteger("IdleI", idleI);
    if (state == StateType::Pose) animator->SetInteger("PoseI", poseI);
    if (state == StateType::Rush) animator->SetInteger("RushI", rushI);
    animator->SetInteger("StateI", static_cast<int>(state));
    curStateType = state;
}

void PlaneGandro::OnFrame() {
    stateInfo = animator->State();
    // Only Pose ends by itself; Rush stays until another state is set.
    if (curStateType == StateType::Pose && stateInfo.IsName("Pose" + std::to_string(poseI)) &&
        stateInfo.normalizedTime >= 1)
        SetStateType(StateType::Idle);
}

void Car6Red::OnShow() {
    turnRed->SetTurnRed(0);
}
