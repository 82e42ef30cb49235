/*
 * Passes pointer events on to handlers and remembers in selected, shared by all listeners, which
 * was pressed last. That one tells onUpdateSelect in each frame until another is pressed or it is
 * hidden.
 */
#include "ui/EventTriggerListener.h"

#include "core/Data.h"
#include "platform/USDKUtils.h"

BIND(EventTriggerListener, PointerHandler) {}

namespace {
Live<EventTriggerListener> selected;
}

Ref<EventTriggerListener> EventTriggerListener::Get(const Ref<Object>& go) {
    const Ref<EventTriggerListener> listener = go->Get<EventTriggerListener>();
    return listener ? listener : go->Add<EventTriggerListener>();
}

void EventTriggerListener::OnPointerClick(const Pointer&) {
    if (!USDKUtils::isPurchasing && Data::self->beCanClick()) Tell(onClick);
}

void EventTriggerListener::OnPointerDown(const Pointer&) {
    Tell(onDown);
    // onDown may have hidden the button, and so may onSelect below, hence both checks of IsActive.
    if (selected == this || !IsActive()) return;
    selected = *this;
    Tell(onSelect);
    if (IsActive()) Run(StaySelected());
}

void EventTriggerListener::OnHide() {
    if (selected == this) selected = nullptr;
}

Sequence EventTriggerListener::StaySelected() {
    while (selected == this) {
        Tell(onUpdateSelect);
        co_await NextFrame();
    }
}
