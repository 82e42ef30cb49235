/*
 * Passes the game's requests for ads on, mostly to LAdsAPI, and translates between the two: the
 * sign of a position becomes the kind of ad, a PushType becomes an AdType, and a plain success
 * flag becomes a result code. It keeps no state of its own. Setting up the push module and
 * ShowNative2 go to KivraControl instead.
 */
#include "ads/Push.h"

#include <nlohmann/json.hpp>

#include "ads/IPush.h"
#include "ads/InternalHelper.h"
#include "ads/LAdsAPI.h"
#include "engine/JsonExtension.h"
#include "platform/KivraControl.h"

void Push::Init() {
    LAdsAPI::InitSDK();
    KivraControl::getPushImpl().initModule();
}

void Push::ShowAdAndVideo(int position, const AdResultCallback& resultCB) {
    Log::Passing("ShowAdAndVideo >>> " + std::to_string(position));
    // Position -1 watched to its end is told as true, Video, 成功; position 4 that fails as false,
    // AD, 未知. The last value, the rest of a cool-down, is 0 on this way. An empty callback is
    // allowed.
    const auto end = [position, resultCB](bool ok) {
        if (resultCB)
            resultCB(ok, position < 0 ? PushType::Video : PushType::AD,
                     ok ? AdPlayResultCode::成功 : AdPlayResultCode::未知, 0);
    };
    // After an error nobody else would tell.
    if (LAdsAPI::ShowAd(position, end) == AdStatus::ERROR) end(false);
}

bool Push::checkCanDisplayVideoEnter(int position) {
    return LAdsAPI::checkCanShowEnter(AdType::Video, position);
}
bool Push::canPlayToday(int pos, PushType type) {
    // Whatever is not AD, KivraWall included, is looked up as a video.
    return LAdsAPI::canPlayToday(pos, type == PushType::AD ? AdType::AD : AdType::Video);
}
// The callback runs before this returns and is not checked, so it must not be empty. The same
// holds for checkIsScreenAdReady.
void Push::checkIsVideoReady(const std::function<void(bool)>& callback) {
    callback(LAdsAPI::hasReadyAd(0, AdType::Video));
}
void Push::checkIsScreenAdReady(int position, const std::function<void(bool)>& callback) {
    callback(LAdsAPI::hasReadyAd(position, AdType::AD));
}

List<int> Push::getVideoDisplayPosInfo() {
    Log::Info("由于该方法在不同平台的实现不一样，请改用checkCanDisplayVideoEnter方法调用");
    return IPush::ReadPositions(LAdsAPI::getDisplayPosInfo(AdType::Video));
}

void Push::SetIsVIP(bool isVIP) {
    LAdsAPI::SetVIP(isVIP);
}

void Push::ShowBanner(int position, const std::string& bgColor_argb, bool bottom,
                      const std::function<void(bool)>& resultCB) {
    LAdsAPI::ShowBanner(position, bgColor_argb, bottom, resultCB);
}
int Push::GetBannerHeight() {
    Log::Info("GetBannerHeight");
    return LAdsAPI::GetBannerHeight();
}
void Push::HideBanner() {
    LAdsAPI::HideBanner();
}
bool Push::HasBannerShow() {
    return LAdsAPI::HasBannerShow();
}

// Answers false at once, whereas ShowNative2 leaves the answer to the push module.
void Push::ShowNative(int, int, int, int, const std::function<void(bool)>& callback, int) {
    if (callback) callback(false);
}
void Push::ShowNative2(int position, int x, int y, int width, int height,
                       const std::function<void(bool)>& callback, int bgColor) {
    KivraControl::getPushImpl().ShowNative2(position, x, y, width, height, callback, bgColor);
}

void Push::GetGamePromotionData(bool, int, const GotGames& onGotDatas) {
    Log::Info("GetGamePromotionData");
    if (onGotDatas) onGotDatas({});
}
