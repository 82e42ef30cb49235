// A second, thinner way to ads: straight to a class of the phone, without pools and limits of the
// game's own. Push uses it for its start and for ads inside of screens.
#pragma once

#include "ads/PushResults.h"

class IPush {
  public:
    using Flag = std::function<void(bool)>;
    using GotGames = std::function<void(const std::vector<GameShowData>&)>;

    virtual ~IPush() = default;
    virtual void initModule() {}
    virtual void GetGamePromotionData(bool isOnlyOne, int positioin,
                                      const GotGames& onGotDatas) = 0;
    virtual void SendGamePromotionLog(int position, int adId) = 0;
    virtual void CallPushEvent(const GameShowData& data, int position) = 0;
    virtual void SetIsVIP(bool isVIP) = 0;
    virtual void ShowAdAndVideo(int position, const AdResultCallback& callback) = 0;
    virtual void ShowBanner(int position, const std::string& bgColor_argb, bool bottom,
                            const Flag& callback) = 0;
    virtual int GetBannerHeight() = 0;
    virtual bool hasAdType(PushType type) = 0;
    virtual bool canPlayToday(int pos, PushType type) = 0;
    virtual void isVideoReady(const Flag& callback) = 0;
    virtual void isAdReady(int position, const Flag& callback) = 0;
    virtual void ShowNative(int position, int x, int y, int height, const Flag& callback,
                            int bgColor) = 0;
    virtual void ShowNative2(int, int, int, int, int, const Flag&, int) {}
    virtual void HideNative() = 0;
    virtual void HideBanner() = 0;
    virtual bool HasBannerShow() = 0;
    virtual bool canShowMoreGame() = 0;
    virtual void startMoreGame() = 0;
    virtual bool checkCanVideoShow(int position) = 0;
    virtual std::string getVideoPosInfo() = 0;

    static std::vector<GameShowData> Parse(const std::string& data);
    static List<int> ReadPositions(const std::string& json);  // none when it is no list

  protected:
    static void printNotImpl(const std::string& method);
};
