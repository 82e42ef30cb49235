/*
 * Turns what comes from outside as text into values for the game: JSON into the cards of promoted
 * games, and the phone's named messages into calls of OnResultEvt. For the messages, each handler
 * picks the success flag and the code, and Report reads the text and tells the listener. Text that
 * cannot be read throws an Error, and then no listener hears of it.
 */
#include "ads/PushResults.h"

#include <nlohmann/json.hpp>

#include "core/Texts.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"

BIND_ENUM(PushType, AD, Video, KivraWall)
BIND_ENUM(AdPlayResultCode, 成功, VIP跳过, CD, 上限, 其他广告播放中, 无数据, 跳过, 未知)
BIND(U3DAdResultCallback, Component) {
    // Senders reach these handlers by name, as ShowFor in LocalAds.cpp does with "OnSuccess", so a
    // new name here needs the same change there.
    CALL(OnSuccess);
    CALL(OnVIPSkip);
    CALL(OnFail);
    CALL(OnSkip);
    CALL(OnNoData);
    CALL(OnPlaying);
    CALL(OnLimit);
    CALL(OnCD);
    CALL(OnKivraWallReward);
    CALL(toString);
}

// The default stands in only for a key that is absent. A key that is there but null throws, so an
// optional entry has to be left out altogether.
std::string GameShowData::TryGetForDic(const nlohmann::json& dic, const std::string& key,
                                       const std::string& def) {
    const auto found = dic.find(key);
    if (found == dic.end()) return def;
    if (found->is_null()) throw Error("\"" + key + "\" is empty");
    return JsonExtension::TextOf(*found);
}

GameShowData GameShowData::Parse(const nlohmann::json& json) {
    GameShowData item;
    // The number is read by way of text. Without an "id" the text is empty, which is no number,
    // and the card is refused. The entries below are optional.
    if (!json.is_object() || !JsonExtension::ReadInt(TryGetForDic(json, "id", ""), item.id))
        throw Error("a promoted game has no number");
    item.title = TryGetForDic(json, "title", "");
    item.icon = TryGetForDic(json, "icon", "");
    item.description = TryGetForDic(json, "description", "");
    item.downloadUrl = TryGetForDic(json, "download_link", "");
    item.img = TryGetForDic(json, "img", "");
    item.banner = TryGetForDic(json, "banner", "");
    item.packageName = TryGetForDic(json, "url_scheme", "");
    int screen = 0;
    // Only 1 means horizontal. A missing "screen" reads as "0", and one that is no whole number
    // gives false instead of refusing the card.
    item.isHorizontal =
        JsonExtension::ReadInt(TryGetForDic(json, "screen", "0"), screen) && screen == 1;
    return item;
}

GameShowData GameShowData::Parse(const std::string& data) {
    return Parse(JsonExtension::Parse(data));
}

void U3DAdResultCallback::Report(const std::string& name, const std::string& data, bool isSuccess,
                                 AdPlayResultCode code, bool hasValue) {
    Log::Info(name);
    // For "1_30" the parts are "1" and "30": type 1, Video, and value 30 if the handler asks for a
    // value. Otherwise what follows the "_" is ignored and the value stays 0.
    const List<std::string> parts = Split(data, '_');
    int type = 0;
    float value = 0;
    // The size is checked before parts[1] is touched, so a required value that is missing makes
    // the text unreadable instead of reaching past the end.
    const bool isWhole = JsonExtension::ReadInt(parts[0], type) &&
                         (!hasValue || (parts.size() > 1 && ParseNumber(parts[1], value)));
    if (!isWhole) throw Error("\"" + data + "\" does not tell how an ad ended");
    if (OnResultEvt) OnResultEvt(isSuccess, static_cast<PushType>(type), code, value);
}

void U3DAdResultCallback::OnSuccess(std::string type) {
    Report("OnSuccess", type, true, AdPlayResultCode::成功);
}
void U3DAdResultCallback::OnVIPSkip(std::string type) {
    // Counts as a success although nothing was watched; only the code tells the two apart.
    Report("OnSuccess", type, true, AdPlayResultCode::VIP跳过);
}
void U3DAdResultCallback::OnFail(std::string type) {
    Report("OnFail", type, false, AdPlayResultCode::未知);
}
void U3DAdResultCallback::OnSkip(std::string type) {
    Report("OnSkip", type, false, AdPlayResultCode::跳过);
}
void U3DAdResultCallback::OnNoData(std::string type) {
    Report("OnNoData", type, false, AdPlayResultCode::无数据);
}
void U3DAdResultCallback::OnPlaying(std::string type) {
    Report("OnPlaying", type, false, AdPlayResultCode::其他广告播放中);
}
void U3DAdResultCallback::OnLimit(std::string type) {
    Report("OnLimit", type, false, AdPlayResultCode::上限);
}
void U3DAdResultCallback::OnCD(std::string data) {
    // Here the seconds are required: "0_45" is an ad with 45 seconds left to wait, while "0" alone
    // throws.
    Report("OnCD:" + data, data, false, AdPlayResultCode::CD, true);
}
void U3DAdResultCallback::OnKivraWallReward(std::string data) {
    Report("OnKivraWallReward:" + data, data, true, AdPlayResultCode::成功, true);
}
std::string U3DAdResultCallback::toString() {
    Log::Info("toString");
    return "[U3DAdResultCallback]";
}
