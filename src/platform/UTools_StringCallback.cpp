/*
 * Ties each question to the object that will receive its answer: newInstance makes a named one
 * holding the callback, and OnResult hands the data over, then clears the receiver away.
 */
#include "platform/UTools_StringCallback.h"

#include "ads/AdReplies.h"
#include "platform/UTarvik.h"

BIND(UTools_StringCallback, Component) {
    CALL(OnResult);
}

std::string UTools_StringCallback::newInstance(const std::string& tag, Callback callback) {
    if (!callback) return "";
    const Ref<Object> holder = Object::Make(NameForReply(tag + "_Result_Callback_"));
    holder->KeepAcrossScenes();
    holder->Add<UTools_StringCallback>()->callback = std::move(callback);
    return holder->name;
}

void UTools_StringCallback::OnResult(std::string data) {
    // The callback may destroy this component, so the reference is tested before members are used
    // again.
    const Ref<UTools_StringCallback> self = *this;
    // A second answer must not be heard, even within this frame.
    const Callback called = autoDestroy ? std::exchange(callback, nullptr) : callback;
    if (called) called(data);
    if (!self || !autoDestroy) return;
    // An object named after UTarvik stays and loses just this component.
    if (object.name.find(UTarvik::objectName) != std::string::npos)
        Remove();
    else
        object.Destroy();
}
