#include "framework/UShareModule.h"

#include "platform/NativeSide.h"

namespace {
template <class... Texts>
void Share(const std::string& util, const std::string& method, const Texts&... texts) {
    try {
        NativeClass::Find("com.trvk.sdk.share." + util).Call(method, texts...);
    } catch (const std::exception& error) {
        Log::Error(util + ">>" + error.what());
    }
}
}  // namespace

void UShareModule::shareToQQ(const std::string& qqAppId, const std::string& title,
                             const std::string& message, const std::string& summary,
                             const std::string& imgUrl) {
    Share("QQUtil", "shareQQ", qqAppId, title, message, summary, imgUrl);
}
void UShareModule::shareToWXFriend(const std::string& message, const std::string& summary) {
    Share("WXUtil", "shareTextToFirend", message, summary);
}
void UShareModule::shareToWXTimeLine(const std::string& message, const std::string& summary) {
    Share("WXUtil", "shareTextToTimeline", message, summary);
}
void UShareModule::shareImageToWX(const std::string& imagePath) {
    Share("WXUtil", "shareImage", imagePath);
}
