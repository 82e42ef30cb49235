// What the ad module wants of the phone: ads of the networks, the ad server's document, statistics.
#pragma once

#include <nlohmann/json_fwd.hpp>

#include "ads/AdUnit.h"

class IPlat {
  public:
    using TextCallback = std::function<void(const std::string&)>;

    virtual ~IPlat() = default;
    virtual bool HasAdType(const std::string& plat, AdType unitType) = 0;
    // How it goes on is told by LoadEvents. The number comes back with each event of this show.
    virtual void ShowAd(int position, AdType poolType, const AdDetail& unit, int show) = 0;
    virtual void GetAdConfig(TextCallback callback) = 0;
    virtual std::string GetDefaultAdConfig() = 0;
    virtual void LoadAd(AdType poolType, const AdUnits& units) = 0;
    virtual int GetBannerHeight() = 0;
    virtual bool IsBannerShown() = 0;
    virtual void HideBanner() = 0;
    virtual void setEventObjName(const std::string& name) = 0;
    virtual void SendRUZMLog(const std::string& plat, AdType type, int position,
                             const std::string& message, const std::string& unit) = 0;
    virtual void SendFirebaseLog(const std::string& category, const std::string& action) = 0;
    virtual void SendFacebookLog(const std::string& eventName, const std::string& data) = 0;
    virtual bool CheckIsVIP() = 0;
    virtual void log(const std::string& message) = 0;

    // How a unit is described to the phone.
    static nlohmann::ordered_json ToJson(AdType poolType, const AdDetail& unit);
};

class PlatManager {
  public:
    static IPlat& CurrentPlat();  // silent in the editor
    static void Clear() { _impl.reset(); }
    static bool IsEditor();
    // The dialog of the phone that has asked for a video.
    static void TellChargeDialog(bool isWatched);
    // Whether the last run ended before it could hear that a video was watched to its end.
    static bool TakeUnheardVideo();

  private:
    static std::unique_ptr<IPlat> _impl;
};
