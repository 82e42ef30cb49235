/*
 * Starts the second set of services once and offers them through static methods, mostly by passing
 * calls to the current IUser or to the analytics. The game's callback, the server's parameters,
 * the listeners and the storage refusal are static state shared with the receivers, which fill or
 * tell them as native messages come in. Init comes first: it stores the first day and makes the
 * component that hears the native side. SDKMessage stands apart and splits a native reply into its
 * fields.
 */
#include "platform/KivraSDK.h"

#include <nlohmann/json.hpp>

#include "ads/DataHelper.h"
#include "engine/AtWorldsEnd.h"
#include "engine/JsonExtension.h"
#include "platform/KivraReceivers.h"

namespace {
constexpr const char* firstDayKey = "first_open_day_";

// The constant exists so that its initializer registers this cleanup. Clearing mInf also lets Init
// run again, since Init takes a set mInf as already started.
[[maybe_unused]] const bool isForgotten = AtWorldsEnd([] {
    KivraSDK::mInf.reset();
    KivraSDK::serverDynamicData.values.clear();
    KivraSDK::OnGotPackageListDataEvent.Clear();
    KivraSDK::OnRefuseStoragePermissionEvent.Clear();
    KivraSDK::isAlreadyRefuseStoragePermission = false;
});

// Local date without leading zeros, so March gives 3 and not 03. The text is stored and later
// compared for equality, so another format would no longer match dates already stored.
std::string Today() {
    const DateTime now = Clock::ToLocal(Clock::UtcSeconds());
    return std::to_string(now.year) + "_" + std::to_string(now.month) + "_" +
           std::to_string(now.day);
}
}  // namespace

void DefaultSDKCallback::OnMailCountChanged(int count) {
    Log::Info("OnMailCountChanged:" + std::to_string(count));
}
void DefaultSDKCallback::UseUIMode(int modeId) {
    Log::Info("UseUIMode:" + std::to_string(modeId));
}
void DefaultSDKCallback::OnGotServerData(const std::string& data, const List<GRewardItem>&) {
    Log::Info("OnGotServerData:" + data);
}
void DefaultSDKCallback::JumpPage(const std::string& data) {
    Log::Info("JumpPage:" + data);
}
void DefaultSDKCallback::ShowTips(const std::string& tip) {
    Log::Info("ShowTips:" + tip);
}

// The callback is in place before the services start. It also marks Init as done: a second call
// drops its own callback, and a start that failed is not tried again.
void KivraSDK::Init(std::unique_ptr<SDKCallback> callback) {
    Log::Info("Init KivraSDK");
    if (mInf) return;
    mInf = callback ? std::move(callback) : std::make_unique<DefaultSDKCallback>();
    // Written only while no date is stored, so later starts keep the first one.
    if (DataHelper::GetString(firstDayKey).empty()) DataHelper::SetString(firstDayKey, Today());
    tryInit();
}

// The component must exist before doInit, which takes a reference to it. An exception ends the
// whole sequence but not the game: if analys.Init throws, "3" is the last number logged and
// neither log nor Push is started.
void KivraSDK::tryInit() {
    // The numbers tell where it ended, should it fail.
    try {
        Log::Info("1");
        Log::Info("2");
        inf = Object::Make("JavaCallback11")->Add<SDKCallbackInf>();
        user().doInit(*inf);
        Log::Info("3");
        analys.Init();
        Log::Info("4");
        log.Init();
        Log::Info("5");
        Push::Init();
        Log::Info("6");
    } catch (const std::exception& error) {
        Log::Warning(std::string("Init KivraSDK Fail:") + error.what());
    }
}

// Holds until local midnight of the day stored by Init. Before a date is stored it is false.
bool KivraSDK::isFirstOpenDay() {
    return DataHelper::GetString(firstDayKey) == Today();
}

// Wraps a remote value as a set with one entry, so the typed getters read both sources the same
// way. An empty remote value counts as not set, and the answer is then a copy of the package
// list's parameters.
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

// The listener is called before it is moved into the list, since it can't be relied on afterwards.
// It is added even when called at once, so another refusal reaches it again.
void KivraSDK::AddOnRefuseStoragePermission(std::function<void()> listener) {
    if (isAlreadyRefuseStoragePermission) listener();
    OnRefuseStoragePermissionEvent.Add(std::move(listener));
}

// The flag is set first, so a listener added while the others are being told also hears of it at
// once.
void KivraSDK::TellOfRefusedStorage() {
    isAlreadyRefuseStoragePermission = true;
    OnRefuseStoragePermissionEvent.Tell();
}

void KivraSDK::checkObbStoragePermission(const std::string& testRes, const std::string& tips) {
    // A misspelled name would look like a resource that can't be read and bring up the tip after
    // any refusal, so the editor reports it early.
    if (NativeSide::isEditor && !Resources::Has(testRes))
        Log::Error("资源加载失败， 请确认checkObbStoragePermission接口传的testRes资源存在[" +
                   testRes + "]");
    // Both texts are captured by copy because the refusal may come long after this call has
    // returned. The resource is looked up at that moment, not now.
    AddOnRefuseStoragePermission([testRes, tips] {
        Log::Info("OnRefuseStoragePermissionEvent...");
        if (!Resources::Has(testRes)) user().showTipsDialog(tips);
    });
}

void KivraSDK::sendPushDelay(const std::string& title, const std::string& message,
                             int64_t delayInSeconds, const NumberAnswer& callback) {
    sendPushAtTime(title, message, Clock::UtcSeconds() + delayInSeconds, callback);
}

// Ids 3, 5 and 8 become "3,5,8". An empty list is passed on as an empty text.
void KivraSDK::delPush(const List<int>& ids, const NumberAnswer& callback) {
    std::string joined;
    for (const int id : ids) joined += (joined.empty() ? "" : ",") + std::to_string(id);
    user().delPush(joined, callback);
}

void KivraSDK::sendCompleLevelEvent(int level) {
    sendFBEvent("fb_mobile_level_achieved", {{"fb_level", std::to_string(level)}});
}

void KivraSDK::SendStreamEvent(const std::string& eventName, const std::string& param,
                               bool newUserEvent) {
    Log::Info("SendStreamEvent:" + eventName + "," + param);
    analys.SendStreamEvent(eventName, param, newUserEvent);
}
void KivraSDK::SendStreamEventJson(const std::string& eventName, const std::string& json,
                                   bool newUserEvent) {
    Log::Info("SendStreamEventJson:" + eventName + "," + json);
    analys.SendStreamEventJson(eventName, json, newUserEvent);
}

// "status" and "data" have their own fields and are left out of values, so tryGet won't find them.
// From {"status":1,"data":"x","rank":7} values holds just "rank". A missing status reads as 0.
std::optional<SDKMessage> SDKMessage::Parse(const std::string& message) {
    const JsonExtension::Json reply = JsonExtension::Parse(message);
    if (!reply.is_object()) return std::nullopt;
    SDKMessage parsed{
        JsonExtension::optInt(reply, "status", 0), JsonExtension::optString(reply, "data"), {}};
    for (const auto& [key, value] : reply.items())
        if (key != "status" && key != "data") parsed.values[key] = JsonExtension::TextOf(value);
    return parsed;
}

// The default is for missing keys; a key with an empty text returns that empty text.
std::string SDKMessage::tryGet(const std::string& key, const std::string& defaultVal) const {
    const auto found = values.find(key);
    return found == values.end() ? defaultVal : found->second;
}
