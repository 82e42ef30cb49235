// The way into the ad module: starts it, shows ads and answers whether one could be shown. Negative
// positions are videos with a reward, all others ads between screens.
#pragma once

#include <functional>
#include <string>

enum class AdStatus;
enum class AdType;

class LAdsAPI {
  public:
    using Callback = std::function<void(bool)>;  // once: watched to its end or not

    static void InitSDK();
    static AdStatus ShowAd(int position, const Callback& callback);
    static AdStatus ShowBanner(int position, const std::string& bgColor_argb, bool bottom,
                               const Callback& callback);
    static void ShowChargeVideo();  // asked for by a dialog of the phone
    static int GetBannerHeight();
    static void HideBanner();
    static bool HasBannerShow();

    static bool hasReadyAd(int position, AdType poolType);
    static bool canPlayToday(int pos, AdType type);
    static bool checkCanShowEnter(AdType type, int pos);
    static std::string getDisplayPosInfo(AdType type);
    static void SetVIP(bool isVip);

    // Midnight of the day on which the module was last started, in seconds since 1970.
    static int64_t FirstInitTime();
};
