/*
 * Takes text messages from the native side on scene components and passes them on as numbers,
 * reward items or raw text. SDKCallbackInf reads the text and tells its callback, while package
 * list parameters go into KivraSDK::serverDynamicData for later questions. SDKLinkUI hands rewards
 * and spends to KivraSDK::inf, so they are dropped until KivraSDK has made that component.
 * OnShareResult serves one answer and then destroys its object.
 */
#include "platform/KivraReceivers.h"

#include <nlohmann/json.hpp>

#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "platform/KivraSDK.h"
#include "platform/UTarvik.h"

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
BIND(SDKLinkUI, Component) {
    CALL(getNeverReadMailNum);
    CALL(OnUploadRankScoreResultReceiver);
    CALL(OnGetRankDataResultReceiver);
    CALL(RefuseStoragePermission);
}
BIND(OnShareResult, Component) {
    CALL(OnResult);
}
BIND(OnStringResult, UTools_StringCallback) {}

void SDKCallbackInf::onMailCountChanged(std::string count) {
    Log::Info("SDKCallbackInf onMailCountChanged:" + count);
    if (callback) callback->OnMailCountChanged(NeedNumber<int>(count));
}
void SDKCallbackInf::UseUIMode(std::string mode) {
    Log::Info("SDKCallbackInf UseUIMode:" + mode);
    if (callback) callback->UseUIMode(NeedNumber<int>(mode));
}
void SDKCallbackInf::jumpPage(std::string data) {
    Log::Info("SDKCallbackInf jumpPage : " + data);
    if (callback) callback->JumpPage(data);
}

// A reply with status "0" brings no reward. ReadAll gets the raw text and parses it again, and it
// finishes before the callback is called, so one unreadable entry throws out of here and nothing
// is delivered.
void SDKCallbackInf::giveUserReward(std::string data) {
    Log::Info("SDKCallbackInf giveUserReward:" + data);
    if (data.empty()) return;
    const Json reply = JsonExtension::Parse(data);
    if (!reply.is_object()) return Log::Info("解析出来的数据 = ");
    if (callback && JsonExtension::optString(reply, "status") != "0")
        callback->OnGotServerData(data, GRewardItem::ReadAll(data));
}

// Spends reach the game through the same OnGotServerData as rewards; the item's type tells them
// apart.
void SDKCallbackInf::reduceUserItems(std::string data) {
    Log::Info("SDKCallbackInf reduceUserItems:" + data);
    GRewardItem item;
    item.type = GRewardType::消耗物品;
    // "12_3" has its '_' at 2, which gives item 12 and count 3. Without a '_' the whole text is
    // the item and the count is read from an empty text. Both limits to data.size() keep substr
    // from throwing for a start past the end.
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
    // New values replace those of the same key and the other keys stay. This comes before the
    // event, so listeners that ask for a parameter already get the new value. The event is told
    // even when the reply has no "param".
    if (const Json* const params = JsonExtension::optJson(reply, "param"))
        for (const auto& [key, value] : params->items())
            if (!key.empty())
                KivraSDK::serverDynamicData.values[key] = JsonExtension::TextOf(value);
    KivraSDK::OnGotPackageListDataEvent.Tell(data);
}

void SDKCallbackInf::onGotCDKey(std::string data) {
    Log::Info("SDKCallbackInf onGotCDKey:" + data);
    const Json reply = JsonExtension::Parse(data);
    // A good code is paid out like any other reward, so giveUserReward parses the text and checks
    // the status once more.
    if (reply.is_object() && JsonExtension::optString(reply, "status") != "0")
        giveUserReward(data);
    else if (callback)
        callback->ShowTips("Invalid Code");
}

void SDKLinkUI::OnCreate() {
    object.name = UTarvik::objectName;
    object.KeepAcrossScenes();
}
void SDKLinkUI::giveUserReward(const std::string& data) {
    if (KivraSDK::inf) KivraSDK::inf->giveUserReward(data);
}
void SDKLinkUI::reduceUserItems(const std::string& data) {
    if (KivraSDK::inf) KivraSDK::inf->reduceUserItems(data);
}
// The callback stays set after an answer, so a second answer calls it again.
void SDKLinkUI::OnUploadRankScoreResultReceiver(std::string data) {
    if (uploadRankCB) uploadRankCB(data);
}
void SDKLinkUI::OnGetRankDataResultReceiver(std::string data) {
    if (getRanksDataCB) getRanksDataCB(data);
}
// Carries no data of its own: the number is asked of the current user and goes to the game's
// callback in KivraSDK, not to the one of SDKCallbackInf.
void SDKLinkUI::getNeverReadMailNum() {
    if (KivraSDK::mInf) KivraSDK::mInf->OnMailCountChanged(KivraSDK::user().getNeverReadMailNum());
}
void SDKLinkUI::RefuseStoragePermission(std::string msg) {
    Log::Info("RefuseStoragePermission>>>>" + msg);
    KivraSDK::TellOfRefusedStorage();
}

void OnShareResult::OnResult(std::string text) {
    int result = 0;
    // ReadInt has to run first, as it fills the result. Text that is no number counts as not
    // shared, and so does any number but 1.
    if (callback) callback(JsonExtension::ReadInt(text, result) && result == 1);
    object.Destroy();
}
