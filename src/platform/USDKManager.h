// Chooses the app store's own service by the build's channel, and starts it.
#pragma once

#include "platform/USDKInstance.h"

class USDKManager : public Component {
  public:
    static Ref<USDKManager> Instance();  // made when it is missing

    void Initialize();
    static std::string GetChannelSymbol(UGameChannel type);
    static void OnGamePause();
    static void ExitGame();

    std::unique_ptr<USDKInstance> sdkInstance;
    std::string scriptDefineSymbol;  // "Baidu" or the like, in builds for an app store
    bool lowDevice = false;

    void OnCreate() override;

  private:
    static inline Ref<USDKManager> instance;
};
