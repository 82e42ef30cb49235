/*
 * Passes share requests and invite codes on to Java. Share finds a helper class by name and hands
 * it the activity and the texts; nothing comes back. Ask goes through the SDK class of UTarvik and
 * adds the name of a receiver object, through which the answer reaches the callback. When Ask
 * fails, its callers answer with an empty text themselves.
 */
#include "framework/UShareModule.h"

#include "platform/NativeClasses.h"
#include "platform/UTarvik.h"
#include "platform/UTools_StringCallback.h"

namespace {
template <class... Texts>
void Share(const std::string& util, const std::string& method, const Texts&... texts) {
    // Exceptions from the lookup and from the call both end in the log.
    try {
        NativeClass::Find("com.trvk.sdk.share." + util).Call(method, native::activity, texts...);
    } catch (const std::exception& error) {
        Log::Error(util + ">>" + error.what());
    }
}

// Passes the texts and then the name of a receiver for the answer; false when nobody was asked.
template <class... Texts>
bool Ask(const std::string& tag, const std::string& method, const UShareModule::Answer& callback,
         const Texts&... texts) {
    const Ref<UTarvik> bridge = UTarvik::Instance();
    const NativeClass sdk = bridge ? bridge->GetSDKJavaClass() : NativeClass();
    if (!sdk) return false;
    // Made only once there is an SDK to ask, so that no receiver is left waiting in vain.
    const std::string receiver = UTools_StringCallback::newInstance(tag, callback);
    const auto ask = [&] { sdk.Call(method, texts..., receiver); };
    if (Guard(ask, [&] { return method; })) return true;
    // The call failed, so no answer will come to remove the receiver.
    if (const Ref<Object> unused = World::Find(receiver)) unused->Destroy();
    return false;
}
}  // namespace

void UShareModule::shareToQQ(const std::string& qqAppId, const std::string& title,
                             const std::string& message, const std::string& summary,
                             const std::string& imgUrl) {
    Share("QQUtil", "shareQQ", qqAppId, title, message, summary, imgUrl);
}
void UShareModule::shareToWXFriend(const std::string& message, const std::string& summary) {
    // The method is looked up by this text, so its spelling has to match the Java side.
    Share("WXUtil", "shareTextToFirend", message, summary);
}
void UShareModule::shareToWXTimeLine(const std::string& message, const std::string& summary) {
    Share("WXUtil", "shareTextToTimeline", message, summary);
}
void UShareModule::shareImageToWX(const std::string& imagePath) {
    Share("WXUtil", "shareImage", imagePath);
}

void UShareModule::getInviteInfo(const Answer& callback) {
    if (Ask("getShareInfo", "getShareInfo", callback)) return;
    Log::Error("getInviteInfo error....");
    if (callback) callback("");
}
void UShareModule::submitShareResult(const std::string& firentInviteCode, const Answer& callback) {
    if (!Ask("submitShareResult", "submitShareInfo", callback, firentInviteCode) && callback)
        callback("");
}
