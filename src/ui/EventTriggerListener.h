// Hands what fingers do with a button to whoever wants to know. Clicks pass only one at a time: one
// in half a second in the whole game, and none while a purchase is under way.
#pragma once

#include <functional>

#include "engine/screens/Pointer.h"

class EventTriggerListener : public PointerHandler {
  public:
    using VoidDelegate = std::function<void(Object& go)>;

    static Ref<EventTriggerListener> Get(const Ref<Object>& go);  // added where there is none

    void OnPointerClick(const Pointer& pointer) override;
    void OnPointerDown(const Pointer&) override;
    void OnPointerUp(const Pointer&) override { Tell(onUp); }
    void OnPointerEnter(const Pointer&) override { Tell(onEnter); }
    void OnPointerExit(const Pointer&) override { Tell(onExit); }
    void OnHide() override;

    VoidDelegate onClick, onDown, onEnter, onExit, onUp;
    VoidDelegate onSelect, onUpdateSelect;  // it was pressed last: once, and in each frame

  private:
    Sequence StaySelected();
    void Tell(const VoidDelegate& handler) {
        if (const VoidDelegate called = handler) called(object);
    }
};
