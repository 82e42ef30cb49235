// A figure on a vehicle's seat that plays by itself: it shows what it is asked for, and goes back
// to sitting. It puts its guns away meanwhile.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"
#include "engine/animation/StateBehaviour.h"

class Animator;

class Sheep : public Component {
  public:
    // The number is the animator's "StateI".
    enum class StateType {
        None = 30,
        IdleOnCar = 31,
        Hurt = 32,
        Show = 33,
        Stun = 34,
        Summon = 35,
        Win = 36,
        SpecialIdleOnCar = 37,
        JumpOff = 38,
        UI_Come = 39,
        UI_IdleSpecial = 40,
        UI_Interact = 41,
        GiftCome = 42,
        GiftPose = 43,
        LiBaoCome = 44,
        LiBaoIdle = 45,
    };

    void SetStateType(StateType state);

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    List<Ref<Object>> guns;
    StateType curStateType = StateType::None;
    Ref<Animator> animator;
    StateInfo curAnimatorStateInfo;
};
