// Figures that ride on a vehicle or on the flying pet, and move a little by themselves.
#pragma once

#include "engine/Component.h"
#include "engine/animation/StateBehaviour.h"

class Animator;
class FollowC;

class CarGandro : public Component {
  public:
    enum class StateType { None = 0, Idle = 1, Pose = 2, Hurt = 3, Win = 4, Skill = 5, Stun = 6 };

    void SetStateType(StateType state);
    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    StateType curStateType = StateType::None;
    Ref<Animator> animator;
    StateInfo stateInfo;
    int idleI = 0, poseI = 0;  // which clips it uses
};

class PlaneGandro : public Component {
  public:
    enum class StateType { None = 0, Idle = 1, Pose = 2, Rush = 3 };

    void SetStateType(StateType state);
    void OnCreate() override;
    void OnFrame() override;

    StateType curStateType = StateType::None;
    Ref<Animator> animator;
    StateInfo stateInfo;
    int idleI = 0, poseI = 0, rushI = 0;
    Ref<FollowC> followc;
};

// Flashes red each time it is shown.
class Car6Red : public Component {
  public:
    void OnShow() override;

    Ref<class TurnRed> turnRed;
};
