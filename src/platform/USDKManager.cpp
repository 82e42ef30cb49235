/*
 * Turns the build's symbol into a store service and into the channel kept in USDKUtils. Initialize
 * looks the symbol up in one table, creates the service, and starts it just on Android outside the
 * editor. OnGamePause and ExitGame reach it through the single instance; until Initialize has run
 * there is no service, so a pause is ignored and an exit quits the world.
 */
#include "platform/USDKManager.h"

#include "core/Texts.h"
#include "platform/USDKUtils.h"

BIND(USDKManager, Component) {
    FIELDS(scriptDefineSymbol, lowDevice);
}

namespace {
// The two enums number the stores differently, Baidu being 2 in one and 4 in the other, so a cast
// cannot replace this table.
struct Channel {
    const char* symbol;
    USDKType type;
    UGameChannel channel;
};
constexpr Channel channels[] = {{"Qihoo", USDKType::Qihoo, UGameChannel::奇虎360},
                                {"Baidu", USDKType::Baidu, UGameChannel::百度},
                                {"PPS", USDKType::PPS, UGameChannel::PPS},
                                {"AnZhi", USDKType::AnZhi, UGameChannel::安智包},
                                {"Momo", USDKType::Momo, UGameChannel::陌陌包},
                                {"LeTV", USDKType::LeTV, UGameChannel::乐视}};
}  // namespace

Ref<USDKManager> USDKManager::Instance() {
    if (!instance) instance = World::FindFirst<USDKManager>();
    // It is the new component's OnCreate that fills instance, which is returned below.
    if (!instance) Object::Make("SDKManager")->Add<USDKManager>();
    return instance;
}

void USDKManager::OnCreate() {
    // A second copy removes itself, and instance keeps pointing at the first.
    if (instance && instance.Get() != this) return Remove();
    instance = *this;
    object.KeepAcrossScenes();
}

void USDKManager::Initialize() {
    Log::Info("scriptDefineSymbol===" + scriptDefineSymbol);
    const std::string symbol = LowerCase(scriptDefineSymbol);
    // Case does not matter: "baidu" finds the row of "Baidu". A symbol without a row, the empty
    // one included, gives None and the default channel.
    const auto found =
        std::find_if(std::begin(channels), std::end(channels),
                     [&](const Channel& each) { return LowerCase(each.symbol) == symbol; });
    const bool isKnown = found != std::end(channels);
    sdkInstance = USDKFactory::CreateSDKInstance(isKnown ? found->type : USDKType::None);
    USDKUtils::curChannel = isKnown ? found->channel : UGameChannel::默认;
    if (NativeSide::isAndroid && !NativeSide::isEditor) sdkInstance->Init();
}

std::string USDKManager::GetChannelSymbol(UGameChannel type) {
    for (const Channel& each : channels)
        if (each.channel == type) return each.symbol;
    // 默认 has no row in the table, so it ends here too.
    return "";
}

void USDKManager::OnGamePause() {
    if (const auto& store = Instance()->sdkInstance) store->OnGamePause();
}

void USDKManager::ExitGame() {
    if (const auto& store = Instance()->sdkInstance)
        store->ExitGame();
    else
        World::Quit();
}
