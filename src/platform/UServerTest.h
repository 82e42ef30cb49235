// Asks the game's server directly while the game is being developed, with the form that the phone's
// native side would send. Scenes that want it carry one.
#pragma once

#include "engine/Component.h"
#include "engine/Http.h"

// Each of the game's servers has its own players.
enum class SDKType { 安卓, 国内IOS, 海外IOS, GP };

class UServerTest : public Component {
  public:
    using Callback = std::function<void(const std::string& reply)>;

    static Ref<UServerTest> Instance();
    // An answer that doesn't come whole is empty.
    void getFromServer_(const std::string& url, const Http::Fields& datas, Callback callback);

    void OnCreate() override;

    SDKType mSDKType = SDKType::安卓;

  private:
    static inline Ref<UServerTest> _instance;
};

// Marks the bridge once it has started on a phone.
class UCheckLUG : public Component {
  public:
    static Ref<UCheckLUG> getInstance();
    void OnFirstFrame() override;

  private:
    static inline Ref<UCheckLUG> instance;
};

struct UGamingRoleInfo {
    int roleId = 0, petId = 0, riderId = 0;
};
