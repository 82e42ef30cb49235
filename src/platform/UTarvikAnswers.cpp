// What the native side brings: the server's parameters, and rewards. All of it comes from outside,
// so whatever can't be read is left out, and nothing is paid for it.
#include <nlohmann/json.hpp>

#include "core/Texts.h"
#include "core/UInnerDataManager.h"
#include "core/UPlayerUtils.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"
#include "engine/Settings.h"
#include "framework/ULanguageInf.h"
#include "framework/UShowGiftsBoxManager.h"
#include "platform/RewardEntry.h"
#include "platform/USDKLinker.h"
#include "platform/USDKUtils.h"
#include "platform/UTarvik.h"
#include "platform/UUILogCollect.h"

using Json = JsonExtension::Json;

namespace {
// Scripting languages write yes as "True".
std::string ParamText(const Json& value) {
    return value.is_boolean() ? (value.get<bool>() ? "True" : "False")
                              : JsonExtension::TextOf(value);
}

// Throws instead of giving 0, so a bad status or switch stops the reading and isn't taken for a
// no.
int NumberOf(const Json& value) {
    int number = 0;
    if (!JsonExtension::ReadInt(JsonExtension::TextOf(value), number))
        throw Error(JsonExtension::TextOf(value) + " is no number");
    return number;
}

// "2026-01-31 08:30:00", in the player's time.
bool ReadTime(const std::string& text, int64_t& seconds) {
    std::tm parts{};
    const char* const end = strptime(text.c_str(), "%Y-%m-%d %H:%M:%S", &parts);
    // strptime stops where the text no longer fits the pattern, so anything left over, as in
    // "2026-01-31 08:30:00Z", is refused too. On refusal seconds keeps its old value.
    if (!end || *end) return false;
    parts.tm_isdst = -1;  // whether it was summer time there is looked up
    seconds = std::mktime(&parts);
    return true;
}
}  // namespace

void UTarvik::onGotPackageListData(std::string data) {
    // An empty or unreadable list only leaves a log line: listeners and callback are told all the
    // same, so nobody waits in vain. What was stored before an error stays.
    if (data.empty())
        Log::Info("服务器下发数据为空，检查appId或者网络是否正确");
    else
        try {
            ReadPackageList(data);
        } catch (const std::exception& error) {
            Log::Warning(std::string("onGotPackageListData---") + error.what());
        }
    UShowGiftsBoxManager::serverData = USDKUtils::UServerData::GetServerParamS("ShowGiftsbox", "");
    OnGotPackageListData.Tell();
    if (const Answer callback = mOnGotPackageListDataCallback) callback(data);
    if (const Ref<UUILogCollect> collector = UUILogCollect::Instance())
        collector->NeedSendToServer = USDKUtils::UServerData::GetServerParamB("logCollect", true);
}

void UTarvik::ReadPackageList(const std::string& data) {
    Log::Info("onGotPackageListData:" + data);
    const Json reply = JsonExtension::Parse(data);
    if (!reply.contains("status")) throw Error("this is no package list");
    // A refused list is no error. It ends here before anything is stored, so the text of an
    // earlier one stays.
    if (NumberOf(reply["status"]) <= 0) return;
    USDKUtils::UServerData::serverControlData = data;
    if (!reply.contains("param")) return;
    Json params = reply["param"];
    if (!params.is_object()) throw Error("the parameters are no object");
    ReadParams(params);
    const USDKLinker& linker = *USDKLinker::Instance();
    // Comes after ReadParams and goes into a copy, so the test value reaches the switches below
    // but neither the stored parameters nor serverControlData.
    if (NativeSide::isEditor && !linker.testParamKey.empty())
        params[linker.testParamKey] = linker.testParamValue;
    ReadSwitches(params);
}

void UTarvik::ReadParams(const Json& params) {
    auto& known = USDKUtils::UServerData::serverDynamicData.values;
    for (const auto& [key, value] : params.items()) {
        if (key.empty()) continue;
        // A name that is stored already ends the reading with an error. Names read before it stay,
        // and ReadSwitches isn't reached.
        if (!known.emplace(key, ParamText(value)).second) throw Error(key + " is known already");
        Log::Info(key + "==>" + known[key]);
    }
}

void UTarvik::ReadSwitches(const Json& params) {
    // The first name present decides, and the other isn't looked at: showConfigDialog 0 with
    // isShowCostConfirm 1 gives false. With neither, the value from initAPI stays.
    for (const char* const key : {"showConfigDialog", "isShowCostConfirm"}) {
        if (!params.contains(key)) continue;
        USDKUtils::UServerData::isNeedCurrencyConfirm = NumberOf(params[key]) > 0;
        break;
    }
    if (params.contains("appLog"))
        UPlayerUtils::Save("appLog", JsonExtension::optInt(params, "appLog", 0));
    int number = 0;
    // Unlike NumberOf, ParseNumber doesn't throw here: an unreadable channelIcon leaves the
    // setting as it is, and the time below is still read.
    if (params.contains("channelIcon") &&
        ParseNumber(JsonExtension::TextOf(params["channelIcon"]), number))
        USDKUtils::UServerData::isOpenChannelIcon = number > 0;
    if (params.contains("datetimes"))
        ReadTime(JsonExtension::TextOf(params["datetimes"]), startTime);
}

void UTarvik::OnGotCDKeyData(std::string data) {
    // An answer that is refused below shows no tip and reaches no callback.
    const Json reply = JsonExtension::Parse(data);
    // The gift, what its receiver adds, and that the player has it, are stored at once.
    const Settings::Group together;
    // Each question is answered once: whatever comes twice, or unasked, pays nothing.
    if (reply.contains("gift") ? !TakeGift(reply) : openCodes == 0)
        return Log::Warning("an answer to no gift code");
    const bool isOk = JsonExtension::optInt(reply, "status", 0) == 1 &&
                      JsonExtension::optArray(reply, "data") != nullptr;
    // After one that can't be read the right one may still come.
    if (isOk || JsonExtension::optInt(reply, "status", 1) != 1)
        openCodes = std::max(openCodes - 1, 0);
    if (!data.empty()) Log::Info("onGotCDKeyData:" + data);
    if (isOk)
        giveUserReward(data);
    else
        ShowAlertTip(getLangugae().getInvalidTip());
    if (const Result callback = mGotCDKeyResult) callback(isOk, data);
}

// False for one that the player has already. The phone numbers its gifts, and keeps them until they
// are taken.
bool UTarvik::TakeGift(const Json& reply) const {
    return mJavaClass.CallForBool("takeGift", JsonExtension::optInt(reply, "gift", 0));
}

void UTarvik::AskForOldGifts(Result callback) {
    // The callback is kept only if the phone announces gifts; with none, that of a code still open
    // stays in place.
    if (mJavaClass.CallForInt("tellGiftsAgain", "OnGotCDKeyData") > 0)
        mGotCDKeyResult = std::move(callback);
}

// The native side can also call this unasked, and then no callback hears of it. An empty text or
// status "0" shows a tip, while a reply without a "data" list pays nothing in silence. Listeners
// are told after the granting, so they can read the new amounts.
void UTarvik::giveUserReward(std::string data) {
    USDKUtils::LogOnTestChannel("giveUserReward:" + data);
    const Json reply = JsonExtension::Parse(data);
    if (!data.empty() && !reply.is_object()) return Log::Warning("Json解析为空? " + data);
    if (data.empty() || JsonExtension::optString(reply, "status") == "0")
        return ShowAlertTip(getLangugae().getInvalidTip());
    if (!JsonExtension::optArray(reply, "data")) return;
    ShowAlertTip(RewardEntry::GrantAll(RewardEntry::ReadAll(reply)));
    OnGotServerRewardData.Tell(data);
}

// Pays from a short list instead of JSON, and the listeners get that list as it came.
void UTarvik::ParseReward(std::string data) {
    ShowAlertTip(RewardEntry::GrantAll(RewardEntry::ReadList(data)));
    OnGotServerRewardData.Tell(data);
}

void UTarvik::reduceUserItems(std::string value) {
    Log::Info("reduceUserItems:" + value);
    const List<std::string> parts = Split(value, '_');
    int itemId = 0, count = 0;
    // Both numbers must be above 0, since a count of -2 would turn into a gift of two below. Parts
    // after the second are ignored: "3_2_9" also takes two of item 3.
    if (parts.Count() < 2 || !ParseNumber(parts[0], itemId) || !ParseNumber(parts[1], count) ||
        itemId <= 0 || count <= 0)
        return;
    const std::string name = UInnerDataManager::GetItemName(itemId);
    // The change stands first in the condition, so the items go even when the item has no name;
    // only the tip needs one.
    if (UInnerDataManager::ChangeItemCount(itemId, -count) && !name.empty())
        ShowAlertTip(getLangugae().getCostItemTip(itemId, name, count));
}
