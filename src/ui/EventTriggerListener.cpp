#include "ui/EventTriggerListener.h"

#include "core/Data.h"
#include "platform/USDKUtils.h"

BIND(EventTriggerListener, PointerHandler) {}

Ref<EventTriggerListener> EventTriggerListener::Get(const Ref<Object>& go) {
    const Ref<EventTriggerListener> listener = go->Get<EventTriggerListener>();
    return listener ? listener : go->Add<EventTriggerListener>();
}

void EventTriggerListener::OnPointerClick(const Pointer&) {
    if (!USDKUtils::isPurchasing && Data::self->beCanClick()) Tell(onClick);
}
