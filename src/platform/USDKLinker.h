// Starts the phone's services with the game's first scene: it makes the bridge and whoever else
// hears from the native side, and starts them in order.
#pragma once

#include "engine/Component.h"

class USDKLinker : public Component {
  public:
    static constexpr int versionCode = 1;  // of the game; raised with each release

    static Ref<USDKLinker> Instance();
    void CreateLayout();
    void Init();
    // Into a file, for those who develop and test.
    static void CollectErrors(const std::string& channel);

    int appId = 0;
    std::string testUIDPC;
    bool isGPGame = false;  // a build for other countries, without these services
    std::string testParamKey, testParamValue;  // one more parameter of the server
    bool testInternetPC = true;
    std::string chanelId;  // as last told by the native side
    bool hasInited = false;

    void OnCreate() override;

  private:
    static inline Ref<USDKLinker> _instance;
};
