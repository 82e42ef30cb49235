// What one kind of figure does in the states that it keeps itself, beside those of its animator:
// the animator may still play a state's clip when its owner has already gone on. So each behaviour
// acts only while the owner is in the state that it serves. Owners keep it in `curStateType`, or in
// the field that `current` names.
#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/StateBehaviour.h"

template <class Owner, auto noState, auto current = &Owner::curStateType>
class OwnState : public StateBehaviour {
  public:
    using State = decltype(noState);
    // `next` follows at the clip's end; `noState`: something else ends the state.
    explicit OwnState(State state, State next = noState) : state(state), next(next) {}

    void OnEnter() override {
        if (!target) target = animator->GetInParents<Owner>();
        if (target) OnBegin();
    }
    void OnUpdate() final {
        if (!target) return OnEnter();
        if (!IsCurrent()) return;
        OnStep();
        if (HasPlayed() && IsCurrent()) OnClipEnd();
    }

    Ref<Owner> target;
    State state, next;

  protected:
    virtual void OnBegin() {}
    virtual void OnStep() {}
    virtual void OnClipEnd() {
        if (next != noState) target->SetState(next);
    }

  private:
    bool IsCurrent() const { return target.Get()->*current == state; }
};
