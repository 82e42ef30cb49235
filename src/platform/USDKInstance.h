// The app stores through which the game is sold on phones. Some bring a service of their own that
// wants to be started, told of a pause, or asked for a login; one class stands for each.
#pragma once

#include "platform/NativeSide.h"

enum class UGameChannel {
    默认 = 0,
    奇虎360 = 1,
    百度 = 4,
    PPS = 13,
    安智包 = 15,
    陌陌包 = 16,
    乐视 = 17,
};
enum class USDKType { None = 0, Qihoo = 1, Baidu = 2, PPS = 3, AnZhi = 4, Momo = 5, LeTV = 6 };

class USDKInstance {
  public:
    virtual ~USDKInstance() = default;
    virtual void Init();
    virtual void Login() {}
    virtual void SwitchAccount() {}
    void ExitGame();
    virtual void OnGamePause() {}

  protected:
    NativeClass mJavaClass;
};

class USDKFactory {
  public:
    static std::unique_ptr<USDKInstance> CreateSDKInstance(USDKType type);
};
