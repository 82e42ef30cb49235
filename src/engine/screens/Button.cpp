/*
 * Runs the orders bound to a pointer's press, release and click, and eases a size factor back and
 * forth frame by frame.
 */
#include "engine/screens/Button.h"

#include "engine/sound/AudioSource.h"

BIND_RECORD(Button::Order) {
    FIELDS(target, method, argument);
}
BIND(Button, PointerHandler) {
    FIELDS(click, down, up, sound);
}

namespace {
constexpr float pressedSize = 0.92f, changePerSecond = 1.4f;
}  // namespace

void Button::Call(const List<Order>& orders) {
    for (const Order& order : orders)
        if (order.target)
            order.target->Class().Call(order.target.Get(), order.method, order.argument);
}

void Button::OnPointerDown(const Pointer&) {
    isPressed = true;
    // The remaining way to 0.92 takes about 0.03 s.
    shrinking = 0.96f;  // seen at once
    if (sound) {
        const Ref<AudioSource> source = Get<AudioSource>();
        (source ? source : Add<AudioSource>())->PlayOnce(sound);
    }
    Call(down);
}

void Button::OnPointerUp(const Pointer&) {
    isPressed = false;
    Call(up);
}

void Button::OnPointerClick(const Pointer&) {
    Call(click);
}

void Button::OnFrame() {
    // Unscaled time keeps this moving while the game's time is slowed.
    shrinking = MoveTowards(shrinking, isPressed ? pressedSize : 1,
                            changePerSecond * Clock::unscaledDeltaTime);
}

// Ends a press without running the `up` orders, and the button returns at full size.
void Button::OnHide() {
    isPressed = false;
    shrinking = 1;
}
