// Objects to which the phone answers by name: one for a single text, and one through which a dialog
// of the phone asks for a video.
#pragma once

#include "engine/Component.h"

// A name that no other object has: the time, in ten-millionths of a second since the year 1.
std::string NameForReply(const std::string& beginning);

class ADStringCallback : public Component {
  public:
    using Callback = std::function<void(const std::string&)>;

    // Its object has a name of its own, which the phone is told.
    static Ref<ADStringCallback> newInstance(const std::string& tag, Callback callback);
    void OnResult(std::string data);

    bool autoDestroy = true;

  private:
    Callback callback;
};

class ADChargeCallback : public Component {
  public:
    static Ref<ADChargeCallback> ins;
    static Ref<ADChargeCallback> newInstance();
    void showAd();

    bool autoDestroy = false;
};
