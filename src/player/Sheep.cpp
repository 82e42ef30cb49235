/*
 * Plays requested states on the animator and watches them frame by frame. SetStateType hands the
 * number to the animator and remembers it; OnFrame compares that memory with what the animator
 * really shows and returns to IdleOnCar once a listed one-shot has run out. States outside that
 * list stay until another is asked for.
 */
#include "player/Sheep.h"

#include "engine/animation/Animator.h"

BIND_ENUM(Sheep::StateType, None, IdleOnCar, Hurt, Show, Stun, Summon, Win, SpecialIdleOnCar,
          JumpOff, UI_Come, UI_IdleSpecial, UI_Interact, GiftCome, GiftPose, LiBaoCome, LiBaoIdle)
BIND(Sheep, Component) {
    FIELDS(guns, curStateType);
    CALL(SetStateType);
}

namespace {
// What it does once, and the state of the graph that shows it.
constexpr std::pair<Sheep::StateType, std::string_view> oneShots[] = {
    {Sheep::StateType::Hurt, "HurtOnCar"},
    {Sheep::StateType::Show, "ShowOnCar"},
    {Sheep::StateType::Win, "WinOnCar"},
    {Sheep::StateType::SpecialIdleOnCar, "SpecialIdleOnCar"}};
}  // namespace

void Sheep::OnCreate() {
    animator = GetInChildren<Animator>(true);
}

void Sheep::OnShow() {
    SetStateType(StateType::Show);
    for (const Ref<Object>& gun : guns) gun->Hide();
}

void Sheep::OnHide() {
    for (const Ref<Object>& gun : guns) gun->Show();
}

void Sheep::SetStateType(StateType state) {
    animator->SetInteger("StateI", static_cast<int>(state));
    curStateType = state;
}

void Sheep::OnFrame() {
    curAnimatorStateInfo = animator->State();
    if (object.EulerAngles() != Vector3::zero) object.SetLocalRotation({});
    // The name must match too: just after a request the animator may still be in the former state,
    // whose time can already be past 1.
    for (const auto& [state, name] : oneShots)
        if (curStateType == state && curAnimatorStateInfo.IsName(name) &&
            curAnimatorStateInfo.normalizedTime >= 1)
            return SetStateType(StateType::IdleOnCar);
}
