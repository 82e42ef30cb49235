// Fingers on the screens. An event goes to the nearest object that handles its kind, from the
// topmost picture or text under the finger upwards: override the ones that matter.
#pragma once

#include "engine/Component.h"

struct Pointer {
    int finger = 0;       // the mouse is finger 0
    Vector2 point;        // pixels from the lower left
    Vector2 moved;        // since the last frame, in pixels
    Vector2 pressPoint;   // where it came down
    Ref<Object> pressed;  // the topmost object there
    Ref<Object> over;     // the topmost object now
};

class PointerHandler : public Component {
  public:
    // The nearest object from here upwards that answers to presses, clicks or drags.
    static Ref<Object> Above(const Ref<Object>& touched);

    virtual void OnPointerDown(const Pointer&) {}
    virtual void OnPointerUp(const Pointer&) {}  // wherever the finger has gone meanwhile
    virtual void OnPointerEnter(const Pointer&) {}
    virtual void OnPointerExit(const Pointer&) {}
    virtual void OnPointerClick(const Pointer&) {}  // pressed and let go there, without a drag
    virtual void OnBeginDrag(const Pointer&) {}     // after 10 pixels of motion
    virtual void OnDrag(const Pointer&) {}          // once a frame, while it moves
    virtual void OnEndDrag(const Pointer&) {}

    // One bit for each of these that a class overrides, in this order.
    template <class Class>
    static constexpr unsigned OwnSteps() {
        constexpr auto isOwn = [](auto step) {
            return !std::is_same_v<decltype(step), void (PointerHandler::*)(const Pointer&)>;
        };
        const bool own[] = {isOwn(&Class::OnPointerDown),  isOwn(&Class::OnPointerUp),
                            isOwn(&Class::OnPointerEnter), isOwn(&Class::OnPointerExit),
                            isOwn(&Class::OnPointerClick), isOwn(&Class::OnBeginDrag),
                            isOwn(&Class::OnDrag),         isOwn(&Class::OnEndDrag)};
        unsigned steps = 0;
        for (unsigned i = 0; i < std::size(own); ++i) steps |= (own[i] ? 1u : 0u) << i;
        return steps;
    }
};
