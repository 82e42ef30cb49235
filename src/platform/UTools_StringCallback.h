// A receiver for one answer of the native side, on an object of its own whose name goes along with
// the question.
#pragma once

#include "engine/Component.h"

class UTools_StringCallback : public Component {
  public:
    using Callback = std::function<void(const std::string& data)>;

    // The name of the object; empty without a callback, and then nobody will listen.
    static std::string newInstance(const std::string& tag, Callback callback);
    void OnResult(std::string data);

    Callback callback;
    bool autoDestroy = true;
};

class InterfaceCallbackCreator {
  public:
    static std::string createCallback(const std::string& tag,
                                      UTools_StringCallback::Callback callback) {
        return UTools_StringCallback::newInstance(tag, std::move(callback));
    }
};
