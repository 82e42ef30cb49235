/*
 * Drives an app store's Java service through a subclass for that store, calling the service's
 * methods by name. The factory turns a type into an object but starts nothing: mJavaClass is
 * filled by Init, so Init has to run before the calls that use it. A subclass overrides just what
 * its store needs, and the base class's empty methods take the rest. Leaving the game goes through
 * another class, native::store, whichever service was chosen.
 */
#include "platform/USDKInstance.h"

#include "platform/NativeClasses.h"
#include "platform/UTarvik.h"

namespace {
class UQihooSDKInstance : public USDKInstance {
  public:
    void Init() override {
        Log::Info("Init QihooSDK");
        mJavaClass = NativeClass::Find(native::qihoo);
        Log::Info("mJavaClass:" + mJavaClass.Name());
        Log::Info("Init QihooSDK Start");
        mJavaClass.Call("init", native::activity);
        Log::Info("Init QihooSDK End");
    }
    void Login() override { mJavaClass.Call("isLandScapeLogin", UTarvik::isLandscape()); }
};

class UBaiduSDKInstance : public USDKInstance {
  public:
    void Init() override {
        mJavaClass = NativeClass::Find(native::baidu);
        mJavaClass.Call("init", native::activity, UTarvik::isLandscape());
    }
    void OnGamePause() override { mJavaClass.Call("gamePause"); }
};

class UAnZhiSDKInstance : public USDKInstance {
  public:
    void Init() override {
        mJavaClass = NativeClass::Find(native::anzhi);
        mJavaClass.Call("init", native::activity);
    }
    void Login() override { mJavaClass.Call("login"); }
};

class ULeTVSdkInstance : public USDKInstance {
  public:
    void Init() override {
        // No init call follows here, nor for Momo below, so the activity is not handed over.
        mJavaClass = NativeClass::Find(native::letv);
        Log::Info("LLeTVSDKInstance Init mJavaClass " + mJavaClass.Name());
    }
    void Login() override {
        Log::Info("LLeTVSDKInstance Init Login ");
        mJavaClass.Call("leShiLogin");
    }
    void SwitchAccount() override {
        Log::Info("LLeTVSDKInstance Init SwitchAccount ");
        mJavaClass.Call("leShiSwitchUser");
    }
};

class UMomoSDKInstance : public USDKInstance {
  public:
    void Init() override { mJavaClass = NativeClass::Find(native::momo); }
    void Login() override { mJavaClass.Call("momoLogin"); }
};

// Init is inherited, so mJavaClass becomes the bridge's class. The login does not use it but opens
// a web page through the bridge, which must exist by then.
class UPPSSDKInstance : public USDKInstance {
  public:
    void Login() override {
        Log::Info("statisticalStr: ");
        UTarvik::Instance()->OpenWebPage("", "role");
    }
};
}  // namespace

void USDKInstance::Init() {
    mJavaClass = UTarvik::Instance()->GetSDKJavaClass();
}

void USDKInstance::ExitGame() {
    // Asks native::store and not mJavaClass, so this does not depend on Init having run; without
    // that class the world quits directly.
    if (const NativeClass store = NativeClass::Find(native::store))
        store.Call("exitGame", native::activity);
    else
        World::Quit();
}

std::unique_ptr<USDKInstance> USDKFactory::CreateSDKInstance(USDKType type) {
    switch (type) {
        case USDKType::Qihoo:
            return std::make_unique<UQihooSDKInstance>();
        case USDKType::Baidu:
            return std::make_unique<UBaiduSDKInstance>();
        case USDKType::PPS:
            return std::make_unique<UPPSSDKInstance>();
        case USDKType::AnZhi:
            return std::make_unique<UAnZhiSDKInstance>();
        case USDKType::Momo:
            return std::make_unique<UMomoSDKInstance>();
        case USDKType::LeTV:
            return std::make_unique<ULeTVSdkInstance>();
        // None and unknown types get the plain base class, so the result is never null.
        default:
            return std::make_unique<USDKInstance>();
    }
}
