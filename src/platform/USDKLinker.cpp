/*
 * Builds the objects that face the native side, then starts the SDK and the payment configuration,
 * once for a linker, whether OnCreate or an earlier call of Instance() gets there first.
 */
#include "platform/USDKLinker.h"

#include "platform/KivraReceivers.h"
#include "platform/UTarvik.h"
#include "platform/UUILogCollect.h"
#include "shop/UPaymentConfigManager.h"

BIND(USDKLinker, Component) {
    FIELDS(appId, testUIDPC, isGPGame, chanelId);
    FIELDS(testParamKey, testParamValue, testInternetPC);
}

Ref<USDKLinker> USDKLinker::Instance() {
    if (_instance) return _instance;
    _instance = World::FindFirst<USDKLinker>();
    if (_instance) _instance->CreateLayout();
    return _instance;
}

void USDKLinker::OnCreate() {
    object.KeepAcrossScenes();
    _instance = *this;
    CreateLayout();
}

void USDKLinker::CreateLayout() {
    Log::Info(std::string("CreateLayout: ") + (hasInited ? "True" : "False") + ", True");
    // The flag is set before the work, so a second call, even one made from inside this one,
    // returns here and nothing is started twice.
    if (std::exchange(hasInited, true)) return;
    if (!UTarvik::Instance()) {
        const Ref<Object> bridge = Object::Make(UTarvik::objectName, object);
        bridge->Add<UTarvik>();
        bridge->Add<SDKLinkUI>();
    }
    if (!World::Find("JavaInterface")) Object::Make("JavaInterface", object);
    Init();
}

void USDKLinker::Init() {
    // Relies on the bridge that CreateLayout has just found or made; it is not checked for here.
    UTarvik::Instance()->initSDK();
    UPaymentConfigManager::Initialize();
}

void USDKLinker::CollectErrors(const std::string& channel) {
    constexpr const char* testChannel = "9999999";
    // A collector that exists already is kept, so calling this again adds no second one.
    if (UUILogCollect::Instance() || (!NativeSide::isEditor && channel != testChannel)) return;
    const Ref<Object> holder = Object::Make("LogCollection");
    holder->KeepAcrossScenes();
    holder->Add<UUILogCollect>();
}
