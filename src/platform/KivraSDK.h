// The second set of the phone's services: it starts with the first, and holds ads (ads/Push.h),
// accounts, logs and the server's parameters.
#pragma once

#include "platform/KivraLogs.h"
#include "platform/KivraUser.h"
#include "platform/Listeners.h"
#include "platform/ServerParams.h"

enum class UPlatType { GP, IOS, CN };

struct KivraSDK_Version {
    static constexpr int version = 69;
    static constexpr const char *channel = "CN", *desc = "所有平台广告入口， GP的所有功能集合";
};

// What the game may hear from these services. By default it only logs.
class SDKCallback {
  public:
    virtual ~SDKCallback() = default;
    virtual void OnMailCountChanged(int count);
    virtual void UseUIMode(int modeId);
    virtual void OnGotServerData(const std::string& data, const List<GRewardItem>& items);
    virtual std::string GetUserData() { return ""; }
    virtual void JumpPage(const std::string& data);
    virtual int GetMaxScore() { return 1; }
    virtual int GetGameLevel(bool /*isMax*/) { return 1; }
    virtual void ShowTips(const std::string& tip);
};

class KivraSDK {
  public:
    static constexpr UPlatType SDKPlat = UPlatType::CN;

    // Once; without a callback the default one is taken.
    static void Init(std::unique_ptr<SDKCallback> callback);
    static bool isFirstOpenDay();

    static bool GetServerParamB(const std::string& key, bool def);
    static int GetServerParamI(const std::string& key, int def);
    static float GetServerParamF(const std::string& key, float def);
    static std::string GetServerParamS(const std::string& key, const std::string& def);

    static IUser& user() { return IUser::Current(); }
    static inline LogSender log;
    static inline Analystics analys;
    static inline std::unique_ptr<SDKCallback> mInf;

    static inline ServerParams serverDynamicData;
    static inline Listeners<std::string> OnGotPackageListDataEvent;

  private:
    static void tryInit();
    static ServerParams ParamsOf(const std::string& key);
};

// Hears the native side on the object "JavaCallback11".
class SDKCallbackInf : public Component {
  public:
    void onMailCountChanged(std::string count);
    void giveUserReward(std::string data);
    void reduceUserItems(std::string data);
    void commonMethod(std::string data);
    void onGotPackListData(std::string data);
    void onGotCDKey(std::string data);
    void jumpPage(std::string data);
    void UseUIMode(std::string mode);

    void OnCreate() override { object.KeepAcrossScenes(); }

    SDKCallback* callback = nullptr;
};
