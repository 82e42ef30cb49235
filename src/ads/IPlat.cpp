/*
 * Carries the requests of the ad module to a Java class on the phone, or swallows them in the
 * editor. PlatManager makes one implementation at first use and hands it out as IPlat until Clear
 * drops it. Units travel as JSON text from ToJson, pools and kinds as their enum numbers. The ad
 * server's document comes back later, through a reply object whose name is sent with the request.
 */
#include "ads/IPlat.h"

#include <nlohmann/json.hpp>

#include "ads/AdReplies.h"
#include "engine/JsonExtension.h"
#include "platform/NativeSide.h"

using Json = nlohmann::ordered_json;

namespace {
// In the editor there are no ads.
class PlatEmpty : public IPlat {
  public:
    bool HasAdType(const std::string&, AdType) override { return false; }
    void ShowAd(int, AdType, const AdDetail&, int) override {}
    // The callback is dropped uncalled, so code that waits for the document gets no answer here.
    void GetAdConfig(TextCallback) override {}
    std::string GetDefaultAdConfig() override { return ""; }
    void LoadAd(AdType, const AdUnits&) override {}
    int GetBannerHeight() override { return 0; }
    bool IsBannerShown() override { return false; }
    void HideBanner() override {}
    void setEventObjName(const std::string&) override {}
    void SendRUZMLog(const std::string&, AdType, int, const std::string&,
                     const std::string&) override {}
    void SendFirebaseLog(const std::string&, const std::string&) override {}
    void SendFacebookLog(const std::string&, const std::string&) override {}
    bool CheckIsVIP() override { return false; }
    void log(const std::string&) override {}
};

// Method names are passed to Java as text, so the compiler does not notice when one no longer
// matches.
class PlatGP : public IPlat {
  public:
    static NativeClass Java() { return NativeClass::Find("doz.azode.do.revu.AdAPIV2"); }

    bool HasAdType(const std::string& plat, AdType unitType) override {
        return _java.CallForBool("hasAdType", plat, static_cast<int>(unitType));
    }
    void ShowAd(int position, AdType poolType, const AdDetail& unit, int show) override {
        Json description = ToJson(poolType, unit);
        // Goes into "revert", beside the pool and the unit's data, so that an event can be matched
        // to the show it belongs to.
        description["revert"]["show"] = show;
        _java.Call("ShowAd", position, description.dump());
    }
    void GetAdConfig(TextCallback callback) override {
        // Without the Java class nobody would answer, and a reply object, which survives scene
        // changes, would be left waiting. The callback is not called in this case.
        if (!_java) return;
        const Ref<ADStringCallback> reply =
            ADStringCallback::newInstance("getADConfig", std::move(callback));
        _java.Call("getAdConfig", reply->object.name, "OnResult");
    }
    std::string GetDefaultAdConfig() override { return _java.Call("getDefaultAdConfig"); }
    void LoadAd(AdType poolType, const AdUnits& units) override {
        // Made an array explicitly: for an empty list this sends "[]", where a default value would
        // be written as "null".
        Json batch = Json::array();
        for (const AdUnit& unit : units) batch.push_back(ToJson(poolType, *unit));
        _java.Call("LoadAd", static_cast<int>(poolType), batch.dump());
    }
    int GetBannerHeight() override { return _java.CallForInt("getBannerHeight"); }
    bool IsBannerShown() override { return _java.CallForBool("isBannerShown"); }
    void HideBanner() override { _java.Call("hideBanner"); }
    void setEventObjName(const std::string& name) override { _java.Call("setEventObjName", name); }
    void SendRUZMLog(const std::string& plat, AdType type, int position, const std::string& message,
                     const std::string& unit) override {
        _java.Call("sendRUZMLog", plat, static_cast<int>(type), position, message, unit);
    }
    void SendFirebaseLog(const std::string& category, const std::string& action) override {
        _java.Call("sendFirebaseLog", category, action);
    }
    void SendFacebookLog(const std::string& eventName, const std::string& data) override {
        _java.Call("sendFacebookLog", eventName, data);
    }
    bool CheckIsVIP() override { return _java.CallForBool("checkIsVIP"); }
    void log(const std::string& message) override { _java.Call("log", message); }

  private:
    const NativeClass _java = Java();
};
}  // namespace

std::unique_ptr<IPlat> PlatManager::_impl;

// Describes the unit twice: the outer fields for the phone's own use, and "revert" with the pay,
// the daily limit and the pool added. A Video unit waiting in the AD pool has type 1, unitType 1
// and pool 0. A background colour that is not set becomes null. The text contains the app key, so
// keep it out of logs.
nlohmann::ordered_json IPlat::ToJson(AdType poolType, const AdDetail& unit) {
    const int type = static_cast<int>(unit.mAdUnitType);
    return {{"channel", unit.mAdPlat},
            {"type", type},
            {"appId", unit.mAdAppID},
            {"appKey", unit.mAdAppKey},
            {"unit", unit.mAdUnitID},
            {"bottom", unit.bottom},
            {"bgColor", unit.bgColor ? Json(*unit.bgColor) : Json()},
            {"revert",
             {{"channel", unit.mAdPlat},
              {"ecpm", unit.mAdUnitECPM},
              {"limit", unit.mAdUnitLimit},
              {"unitType", type},
              {"appId", unit.mAdAppID},
              {"appKey", unit.mAdAppKey},
              {"unit", unit.mAdUnitID},
              {"pool", static_cast<int>(poolType)}}}};
}

IPlat& PlatManager::CurrentPlat() {
    // The choice between editor and phone is made once and holds until Clear. Clear destroys the
    // object, so don't keep the returned reference beyond it.
    if (!_impl) {
        if (IsEditor())
            _impl = std::make_unique<PlatEmpty>();
        else
            _impl = std::make_unique<PlatGP>();
    }
    return *_impl;
}

bool PlatManager::IsEditor() {
    return NativeSide::isEditor;
}

void PlatManager::TellChargeDialog(bool isWatched) {
    // Addresses the dialog's class directly, so it does not depend on the implementation kept in
    // _impl.
    NativeClass::Find("com.trvk.adcharage.ui.ShowInfoDialog")
        .Call(isWatched ? "showSuccess" : "showError");
}

bool PlatManager::TakeUnheardVideo() {
    // Goes past CurrentPlat, and so neither needs nor creates the kept implementation.
    return PlatGP::Java().CallForBool("takeUnheardVideo");
}
