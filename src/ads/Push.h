// The ads of the phone's services, as the game asks for them.
#pragma once

#include "ads/PushResults.h"

class Push {
  public:
    static void Init();

    // Below 0: a video with a reward; otherwise an ad between screens. The callback hears once how
    // it ended: 成功 or 未知, at once when nothing is shown.
    static void ShowAdAndVideo(int position, const AdResultCallback& resultCB);
    static bool hasAdType(PushType) { return true; }
    static bool checkCanDisplayVideoEnter(int position);  // whether a screen may offer a video
    static bool canPlayToday(int pos, PushType type);
    static void checkIsVideoReady(const std::function<void(bool)>& callback);
    static void checkIsScreenAdReady(int position, const std::function<void(bool)>& callback);
    static List<int> getVideoDisplayPosInfo();
    static void SetIsVIP(bool isVIP);

    static void ShowBanner(int position, const std::function<void(bool)>& resultCB) {
        ShowBanner(position, true, resultCB);
    }
    static void ShowBanner(int position, bool bottom, const std::function<void(bool)>& resultCB) {
        ShowBanner(position, std::string(), bottom, resultCB);
    }
    static void ShowBanner(int position, const std::string& bgColor_argb, bool bottom,
                           const std::function<void(bool)>& resultCB);
    static int GetBannerHeight();
    static void HideBanner();
    static bool HasBannerShow();

    // There are none of these here.
    static void ShowNative(int position, int xOfLeft, int yOfBottom, int sizeOfHeight,
                           const std::function<void(bool)>& callback, int bgColor);
    static void ShowNativeHorizontalCenter(int position, int yOfBottom, int sizeOfHeight,
                                           const std::function<void(bool)>& callback, int bgColor) {
        ShowNative(position, -1, yOfBottom, sizeOfHeight, callback, bgColor);
    }
    static void ShowNative2(int position, int x, int y, int width, int height,
                            const std::function<void(bool)>& callback, int bgColor);
    static void HideNative() {}
    static bool canShowMoreGame() { return false; }
    static void startMoreGame() {}
    using GotGames = std::function<void(const std::vector<GameShowData>&)>;
    static void GetGamePromotionData(bool isOnlyForOne, int positioin, const GotGames& onGotDatas);
    static void SendGamePromotionLog(int, int) {}
    static void CallPushEvent(const GameShowData&, int) {}
};
