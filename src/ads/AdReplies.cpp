/*
 * Makes named objects that outlast a change of scene and pass what arrives for them on to the ad
 * code. A text reply has a name of its own and by default goes after one answer, while the charge
 * reply is a single shared object that stays.
 */
#include "ads/AdReplies.h"

#include "ads/LAdsAPI.h"
#include "ads/LogHelper.h"

BIND(ADStringCallback, Component) {
    FIELD(autoDestroy);
    CALL(OnResult);
}
BIND(ADChargeCallback, Component) {
    FIELD(autoDestroy);
    CALL(showAd);
}

Ref<ADChargeCallback> ADChargeCallback::ins;

std::string NameForReply(const std::string& beginning) {
    static int64_t made = 0;
    constexpr int64_t secondsBefore1970 = 62'135'596'800, ticksPerSecond = 10'000'000;
    const int64_t now = (Clock::UtcSeconds() + secondsBefore1970) * ticksPerSecond;
    // The counter keeps names apart that are made at the same reading of the clock.
    return beginning + std::to_string(now + ++made);
}

Ref<ADStringCallback> ADStringCallback::newInstance(const std::string& tag, Callback callback) {
    const Ref<Object> holder = Object::Make(NameForReply(tag + "_Result_Callback_"));
    holder->KeepAcrossScenes();
    const Ref<ADStringCallback> reply = holder->Add<ADStringCallback>();
    reply->callback = std::move(callback);
    return reply;
}

void ADStringCallback::OnResult(std::string data) {
    // A second answer must not be heard, even within this frame.
    const Callback called = std::exchange(callback, nullptr);
    if (called) called(data);
    LogHelper::logI("ADStringCallback OnResult: " + std::to_string(data.size()));
    // An object that stays gets its callback back, and so can hear the next answer too.
    if (autoDestroy)
        object.Destroy();
    else
        callback = called;
}

Ref<ADChargeCallback> ADChargeCallback::newInstance() {
    if (!ins) {
        // A fixed name, so the object can be addressed without its name being passed along.
        const Ref<Object> holder = Object::Make("AdChargeObj");
        holder->KeepAcrossScenes();
        ins = holder->Add<ADChargeCallback>();
    }
    return ins;
}

void ADChargeCallback::showAd() {
    LogHelper::logI("request showAd");
    LAdsAPI::ShowChargeVideo();
    if (autoDestroy) object.Destroy();
}
