// The second set of the phone's services, which starts with the first: ads (those of Push),
// accounts, logs and the server's parameters.
#pragma once

#include <optional>

#include "ads/Push.h"
#include "platform/KivraControl.h"
#include "platform/KivraLogs.h"
#include "platform/KivraUser.h"
#include "platform/Listeners.h"
#include "platform/ServerParams.h"

struct KivraSDK_Version {
    static constexpr int version = 69;
    static constexpr const char *channel = "CN", *desc = "所有平台广告入口， GP的所有功能集合";
};

// What the game may hear from these services.
class SDKCallback {
  public:
    virtual ~SDKCallback() = default;
    virtual void OnMailCountChanged(int count) = 0;
    virtual void UseUIMode(int modeId) = 0;
    virtual void OnGotServerData(const std::string& data, const List<GRewardItem>& items) = 0;
    virtual std::string GetUserData() = 0;
    virtual void JumpPage(const std::string& data) = 0;
    virtual int GetMaxScore() = 0;
    virtual int GetGameLevel(bool isMax) = 0;
    virtual void ShowTips(const std::string& tip) = 0;
};

// Only logs it.
class DefaultSDKCallback : public SDKCallback {
  public:
    void OnMailCountChanged(int count) override;
    void UseUIMode(int modeId) override;
    void OnGotServerData(const std::string& data, const List<GRewardItem>& items) override;
    std::string GetUserData() override { return ""; }
    void JumpPage(const std::string& data) override;
    int GetMaxScore() override { return 1; }
    int GetGameLevel(bool) override { return 1; }
    void ShowTips(const std::string& tip) override;
};

// An answer of the native side: {"status": 1, "data": "...", and whatever else it tells}.
struct SDKMessage {
    int status = 0;
    std::string data;
    std::map<std::string, std::string> values;

    static std::optional<SDKMessage> Parse(
        const std::string& message);  // none when it is no object
    std::string tryGet(const std::string& key, const std::string& defaultVal) const;
};

class KivraSDK : public Push {
  public:
    using TextAnswer = IUser::TextAnswer;
    using NumberAnswer = IUser::NumberAnswer;
    static constexpr UPlatType SDKPlat = KivraControl::mPlat;

    // Once; without a callback the default one is taken.
    static void Init(std::unique_ptr<SDKCallback> callback);
    static bool isFirstOpenDay();

    // Parameters: what was set from afar counts more than what came with the package list.
    static bool GetServerParamB(const std::string& key, bool def);
    static int GetServerParamI(const std::string& key, int def);
    static float GetServerParamF(const std::string& key, float def);
    static std::string GetServerParamS(const std::string& key, const std::string& def);
    static bool hasRemoteConfig(const std::string& key) { return user().hasRemoteParam(key); }
    static std::string getRemoteStringParam(const std::string& key, const std::string& def) {
        return user().getRemoteStringParam(key, def);
    }
    static bool getRemoteBooleanParam(const std::string& key, bool def) {
        return user().getRemoteBooleanParam(key, def);
    }
    static int64_t getRemoteLongParam(const std::string& key, int64_t def) {
        return user().getRemoteLongParam(key, def);
    }
    static double getRemoteDoubleParam(const std::string& key, double def) {
        return user().getRemoteDoubleParam(key, def);
    }
    static inline ServerParams serverDynamicData;
    static inline Listeners<std::string> OnGotPackageListDataEvent;

    // Accounts, ranks, and what friends share.
    static IUser& user() { return KivraControl::getUserImpl(); }
    static void showComplaintDialog() { user().showActivityDialog(); }
    static void jumpToGP() { user().jumpToGP(); }
    static void ExitGame() { user().exitGame(); }
    static void uploadRankScore(int score, const TextAnswer& callback) {
        user().uploadRankScore(score, callback);
    }
    static void getRankData(const TextAnswer& callback) { user().getRankData(callback); }
    static void ShareFacebook(const std::function<void(bool)>& result,
                              const std::string& imagePath) {
        user().shareFackbook(result, imagePath);
    }
    static void ShareFacebookDynmic(const std::function<void(bool)>&) {}  // shares nothing here
    static void jumpToFBPage(const std::string& url) { user().jumpToFBPage(url); }
    static void sendGameRequest(const std::string& message, const NumberAnswer& callbacks) {
        user().sendGameRequest(message, callbacks);
    }
    static bool isInstallFB() { return user().isInstallFB(); }
    static std::string getCountryCode() { return user().getCountry(); }
    static void showToast(const std::string& message) {
        Log::Info("ShowToast: " + message);
        user().showToast(message);
    }
    static void showTestToast(const std::string& message) { user().showTestToast(message); }
    static void requestPermission(const std::string& name) { user().requestPermission(name); }

    // Messages that the phone shows later, also while the game is closed. Times are UTC seconds.
    static void sendPushDelay(const std::string& title, const std::string& message,
                              int64_t delayInSeconds, const NumberAnswer& callback);
    static void sendPushAtTime(const std::string& title, const std::string& message, int64_t time,
                               const NumberAnswer& callback) {
        user().sendPushAtTime(title, message, time, callback);
    }
    static void delPush(int id, const NumberAnswer& callback) { delPush(List<int>{id}, callback); }
    static void delPush(const List<int>& ids, const NumberAnswer& callback);

    // The phone may keep the game from its storage; who asks later hears of it at once.
    static void AddOnRefuseStoragePermission(std::function<void()> listener);
    static void TellOfRefusedStorage();
    // Tells the player when this resource can't be read for that reason.
    static void checkObbStoragePermission(const std::string& testRes, const std::string& tips);
    static inline Listeners<> OnRefuseStoragePermissionEvent;
    static inline bool isAlreadyRefuseStoragePermission = false;

    // Events and logs.
    static void sendFBEvent(const std::string& eventName,
                            const std::map<std::string, std::string>& data = {}) {
        user().sendFBEvent(eventName, data);
    }
    static void sendFBEvent(const std::string& eventName, double value) {
        user().sendFBEvent(eventName, value);
    }
    static void sendJoinGroupPageShowLog() { user().sendJoinGroupPageShow(); }
    static void sendCompleLevelEvent(int level);
    static void sendCompletedTutorialEvent() { sendFBEvent("fb_mobile_tutorial_completion"); }
    static void SendGPLog(const std::string& category, const std::string& action,
                          const std::string& label) {
        analys.SendLog(category, action, label);
    }
    static void SendStreamEvent(const std::string& eventName, const std::string& param,
                                bool newUserEvent);
    static void SendStreamEventJson(const std::string& eventName, const std::string& json,
                                    bool newUserEvent);
    static inline Analystics analys;
    static inline LogSender log;  // whole logs, such as log.SendPageLog(...)

    static inline std::unique_ptr<SDKCallback> mInf;
    static inline Ref<SDKCallbackInf> inf;  // hears the native side

  private:
    static void tryInit();
    static ServerParams ParamsOf(const std::string& key);
};
