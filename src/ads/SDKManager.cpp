/*
 * Shows ads through Push for objects of a scene and remembers in adResType and isLookSuccess how
 * the last video ended. The object outlives its scene, and instance points to the one created
 * last.
 */
#include "ads/SDKManager.h"

#include "ads/Push.h"
#include "platform/NativeSide.h"

BIND(SDKManager, Component) {
    FIELDS(adResType, isLookSuccess);
    CALL(OpenScreenAdvertisement);
}

Ref<SDKManager> SDKManager::instance;

void SDKManager::OnCreate() {
    instance = *this;
    object.KeepAcrossScenes();
}

void SDKManager::OpenScreenAdvertisement(int pos) {
    Log::Info("插屏广告" + std::to_string(pos));
    Push::ShowAdAndVideo(pos, [](bool, PushType, AdPlayResultCode, int) {});
}

bool SDKManager::OnVideoGiftPackgeClick(int pos, std::function<void()> callback,
                                        std::function<void()> failueAct) {
    Log::Info("视频广告" + std::to_string(pos));
    if (NativeSide::isEditor) {
        callback();
        isLookSuccess = false;
        Log::Info("pc上看鬼哦！");
        if (failueAct) failueAct();
        return isLookSuccess;
    }
    // Taken before the ad is asked for, because Push may report a failure within the call and
    // overwrite isLookSuccess.
    const bool wasWatched = isLookSuccess;
    // The result can come much later, so the manager is held by a Ref that is tested before use.
    const Ref<SDKManager> manager = *this;
    Push::ShowAdAndVideo(pos, [=](bool, PushType type, AdPlayResultCode code, int) {
        Log::Info("type" + std::to_string(static_cast<int>(type)));
        Log::Info("resultCode" + std::to_string(static_cast<int>(code)));
        // If the manager is gone, or the type or code is beyond the expected range, neither
        // callback runs.
        if (!manager || type > PushType::Video || code > AdPlayResultCode::未知) return;
        manager->adResType = code;
        manager->isLookSuccess = code == AdPlayResultCode::成功;
        if (manager->isLookSuccess)
            callback();
        else if (failueAct)
            failueAct();
    });
    return wasWatched;
}
