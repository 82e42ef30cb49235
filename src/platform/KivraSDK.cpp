#include "platform/KivraSDK.h"

#include <nlohmann/json.hpp>
#include "engine/AtWorldsEnd.h"

#include "ads/JsonExtension.h"
#include "ads/Push.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"

using Json = JsonExtension::Json;

BIND(SDKCallbackInf, Component) {
    CALL(onMailCountChanged);
    CALL(giveUserReward);
    CALL(reduceUserItems);
    CALL(commonMethod);
    CALL(onGotPackListData);
    CALL(onGotCDKey);
    CALL(jumpPage);
    CALL(UseUIMode);
}

namespace {
constexpr const char* firstDayKey = "first_open_day_";

[[maybe_unused]] const bool isForgotten = AtWorldsEnd([] {
    KivraSDK::mInf.reset();
    KivraSDK::serverDynamicData.values.clear();
    KivraSDK::OnGotPackageListDataEvent.Clear();
});

std::string Today() {
    const DateTime now = Clock::ToLocal(Clock::UtcSeconds());
    return std::to_string(now.year) + "_" + std::to_string(now.month) + "_" +
           std::to_string(now.day);
}

int ToNumber(const std::string& text) {
    int number = 0;
    if (!ParseNumber(text, number)) throw Error("\"" + text + "\" is no number");
    return number;
}
}  // namespace

void SDKCallback::OnMailCountChanged(int count) {
    Log::Info("OnMailCountChanged:" + std::to_string(count));
}
void SDKCallback::UseUIMode(int modeId) {
    Log::Info("UseUIMode:" + std::to_string(modeId));
}
void SDKCallback::OnGotServerData(const std::string& data, const List<GRewardItem>&) {
    Log::Info("OnGotServerData:" + data);
}
void SDKCallback::JumpPage(const std::string& data) {
    Log::Info("JumpPage:" + data);
}
void SDKCallback::ShowTips(const std::string& tip) {
    Log::Info("ShowTips:" + tip);
}

void KivraSDK::Init(std::unique_ptr<SDKCallback> callback) {
    Log::Info("Init KivraSDK");
    if (mInf) return;
    mInf = callback ? std::move(callback) : std::make_unique<SDKCallback>();
    if (Settings::GetText(firstDayKey).empty()) {
        Settings::SetText(firstDayKey, Today());
        Settings::Save();
    }
    tryInit();
}

void KivraSDK::tryInit() {
    try {
        const Ref<Object> receiver = Object::Make("JavaCallback11");
        user().doInit(*receiver->Add<SDKCallbackInf>());
        log.Init();
        Push::Init();
    } catch (const std::exception& error) {
        Log::Warning(std::string("Init KivraSDK Fail:") + error.what());
    }
}

bool KivraSDK::isFirstOpenDay() {
    return Settings::GetText(firstDayKey) == Today();
}

// What was set from afar counts more than what came with the package list.
ServerParams KivraSDK::ParamsOf(const std::string& key) {
    const std::string remote = user().getRemoteStringParam(key, "");
    return remote.empty() ? serverDynamicData : ServerParams{{{key, remote}}};
}
bool KivraSDK::GetServerParamB(const std::string& key, bool def) {
    return ParamsOf(key).GetB(key, def);
}
int KivraSDK::GetServerParamI(const std::string& key, int def) {
    return ParamsOf(key).GetI(key, def);
}
float KivraSDK::GetServerParamF(const std::string& key, float def) {
    return ParamsOf(key).GetF(key, def);
}
std::string KivraSDK::GetServerParamS(const std::string& key, const std::string& def) {
    return ParamsOf(key).GetS(key, def);
}

void SDKCallbackInf::onMailCountChanged(std::string count) {
    Log::Info("SDKCallbackInf onMailCountChanged:" + count);
    if (callback) callback->OnMailCountChanged(ToNumber(count));
}
void SDKCallbackInf::UseUIMode(std::string mode) {
    Log::Info("SDKCallbackInf UseUIMode:" + mode);
    if (callback) callback->UseUIMode(ToNumber(mode));
}
void SDKCallbackInf::jumpPage(std::string data) {
    Log::Info("SDKCallbackInf jumpPage : " + data);
    if (callback) callback->JumpPage(data);
}

void SDKCallbackInf::giveUserReward(std::string data) {
    Log::Info("SDKCallbackInf giveUserReward:" + data);
    if (data.empty()) return;
    const Json reply = JsonExtension::Parse(data);
    if (!reply.is_object()) return Log::Info("解析出来的数据 = ");
    if (callback && JsonExtension::optString(reply, "status") != "0")
        callback->OnGotServerData(data, GRewardItem::ReadAll(data));
}

void SDKCallbackInf::reduceUserItems(std::string data) {
    Log::Info("SDKCallbackInf reduceUserItems:" + data);
    GRewardItem item;
    item.type = GRewardType::消耗物品;
    const size_t middle = std::min(data.find('_'), data.size());
    if (callback && ParseNumber(data.substr(0, middle), item.itemId) &&
        ParseNumber(data.substr(std::min(middle + 1, data.size())), item.count))
        callback->OnGotServerData(data, {item});
}

void SDKCallbackInf::commonMethod(std::string data) {
    const Json reply = JsonExtension::Parse(data);
    Log::Info("SDKCallbackInf commonMethod:" + JsonExtension::optString(reply, "method") + "," +
              JsonExtension::optString(reply, "param"));
}

void SDKCallbackInf::onGotPackListData(std::string data) {
    Log::Info("SDKCallbackInf onGotPackListData:" + data);
    const Json reply = JsonExtension::Parse(data);
    if (const Json* const params = JsonExtension::optJson(reply, "param"))
        for (const auto& [key, value] : params->items())
            if (!key.empty())
                KivraSDK::serverDynamicData.values[key] = JsonExtension::TextOf(value);
    KivraSDK::OnGotPackageListDataEvent.Tell(data);
}

void SDKCallbackInf::onGotCDKey(std::string data) {
    Log::Info("SDKCallbackInf onGotCDKey:" + data);
    const Json reply = JsonExtension::Parse(data);
    if (reply.is_object() && JsonExtension::optString(reply, "status") != "0")
        giveUserReward(data);
    else if (callback)
        callback->ShowTips("Invalid Code");
}
