/*
 * Builds the play, spending, page and output logs and sends them through a native class. Each log
 * is one run of InitLog, CallMethod for each field and SendLog, and the fields also gather in
 * logData, which SendLog writes to the game's own log. Logs share that map, so one must be sent
 * before the next begins. Initialize has to come first, as it finds the class and asks for the
 * flags that IsLogOn reads.
 */
#include "platform/ULogManager.h"

#include <nlohmann/json.hpp>

#include "core/UInnerDataManager.h"
#include "engine/JsonExtension.h"
#include "framework/QuesselLog.h"
#include "platform/NativeClasses.h"
#include "platform/USDKLinker.h"
#include "platform/UTarvik.h"

void ULogManager::Initialize() {
    UTarvik::Instance()->initLogFlag([this](const std::string& data) { onGotInitLog(data); });
    if (USDKLinker::Instance()->isGPGame) return;
    mLogJavaCls = NativeClass::Find(native::log);
}

void ULogManager::onGotInitLog(const std::string& data) {
    const JsonExtension::Json reply = JsonExtension::Parse(data);
    const JsonExtension::Json* const list = JsonExtension::optArray(reply, "data");
    // An answer without status 1 or a list leaves the earlier flags as they are.
    if (JsonExtension::optString(reply, "status") != "1" || !list) return;
    logsFlag.clear();
    for (const JsonExtension::Json& each : *list) {
        // Starts at 0, so an entry that gives no number counts as off and still keeps its place in
        // the list.
        int flag = 0;
        JsonExtension::ReadInt(JsonExtension::TextOf(each), flag);
        logsFlag.push_back(flag);
    }
}

bool ULogManager::IsLogOn(int logType) const {
    // Types count from 1 and places from 0: with flags 1, 0, 1 the types 1 and 3 are on, 2 is off,
    // and 4 is past the end. Type 0 wraps to a huge place, and the test for above 0 turns it away
    // with the negative ones.
    const auto place = static_cast<size_t>(logType) - 1;
    return logType > 0 && place < logsFlag.size() && logsFlag[place] == 1;
}

void ULogManager::InitLog(ULogType type) {
    // Must come before the fields, or those of the last log would be written along with the new
    // ones.
    logData.clear();
    mLogJavaCls.Call("initLogT", static_cast<int>(type));
}

template <class Value>
void ULogManager::CallMethod(const std::string& method, const Value& value) {
    constexpr bool isText = std::is_convertible_v<Value, std::string>;
    try {
        mLogJavaCls.Call(method, value);
    } catch (const std::exception& error) {
        // The error goes no further, so one field that fails doesn't stop the log; its value is
        // still put in logData below.
        QuesselLog::Warning(std::string("调用日志方法(") + (isText ? "string" : "int") +
                            ") :: " + method + " 发生了错误。" + error.what());
    }
    if constexpr (isText)
        logData[method] = value;
    else
        logData[method] = std::to_string(value);
}

void ULogManager::SendLog(ULogType type) {
    mLogJavaCls.Call("sendLogT", static_cast<int>(type), "OnSendLogResult");
    Log::Passing("sendLog : " + JsonExtension::Write(logData));
}

void ULogManager::SendStartGameLog() {
    // The start goes out as a play log whose result is -100, where the end of a game sends 1 for a
    // win and 0 otherwise.
    SendPlayLog(-100, -1, -1, -1, 0, 0);
}

void ULogManager::SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                                  int gameTimeSeconds, int coinCollection) {
    SendPlayLog(isWin, revieveCount, distance, score, gameTimeSeconds, coinCollection);
}

void ULogManager::SendPlayLog(int code, int revieveCount, float distance, float score,
                              int gameTimeSeconds, int coinCollection) {
    if (!UTarvik::IsHaveInternet()) return;
    InitLog(ULogType::死亡日志);
    CallMethod("setDeathScore", static_cast<int>(score));
    CallMethod("setDeathDistance", static_cast<int>(distance));
    CallMethod("setDeathRoadName", UTarvik::GetGameLevel(false));
    CallMethod("setDeathRevieveCount", revieveCount);
    CallMethod("setDeathCoinCollection", coinCollection);
    CallMethod("setDeathGameTime", gameTimeSeconds);
    CallMethod("setDeathResult", code);
    SendLog(ULogType::死亡日志);
}

void ULogManager::sendConsumeLog(int costCoinOrDiamondCount, int costItemId, const ULogData* data) {
    if (!UTarvik::IsHaveInternet()) return;
    // Poor data only brings a warning; the log is sent all the same.
    if (ULogData::IsNullOrEmpty(data))
        Log::Warning("调用消费 " + std::to_string(costCoinOrDiamondCount) + "个" +
                     UInnerDataManager::GetItemName(costItemId) +
                     " 的日志数据不规范，请检查输出LOG");
    // Without data, type and item are -1, so setConsumeHeroId gets "-1_-1", and the page is the
    // one on top, as -1 is not above 0.
    const ULogData record = data ? *data : ULogData::Get(-1, -1, -1, -1);
    InitLog(ULogType::消费日志);
    CallMethod("setConsumeHeroId", GetData(record));
    CallMethod("setConsumeCardNum", costItemId);
    CallMethod("setConsumeItemId", record.forItemId);
    CallMethod("setConsumeDistance", UTarvik::GetGameLevel(false));
    CallMethod("setConsumeDiamondNum", costCoinOrDiamondCount);
    CallMethod("setConsumePath", record.pageName);
    CallMethod("setConsumeMaxLevel", UInnerDataManager::MaxLevel());
    SendLog(ULogType::消费日志);
}

std::string ULogManager::GetData(const ULogData& data) {
    return std::to_string(data.type) + "_" + std::to_string(data.forItemId);
}

void ULogManager::SendPageLog(bool isPage, const std::string& from, const std::string& to,
                              const std::string& mark) {
    Log::Passing("发送界面跳转日志 ： " + from + "__" + to + "__" + mark);
    InitLog(ULogType::页面跳转日志);
    CallMethod("setPageType", isPage ? 1 : 2);
    CallMethod("setPageFrom", from);
    CallMethod("setPageTo", to);
    CallMethod("setPageRemark", mark);
    SendLog(ULogType::页面跳转日志);
}

void ULogManager::send307ConsumeLog(int costType, int costForItem, int costCount, int costItemId,
                                    int countAfterCost, int levelAfterCost, int pageId) {
    InitLog(ULogType::消费日志);
    CallMethod("setConsumeCardNum", costItemId);
    CallMethod("setConsumeItemId", costForItem);
    // A cost type of 1 for item 20 gives "1_20"; any other type gives "0_20".
    CallMethod("setConsumeHeroId", (costType == 1 ? "1_" : "0_") + std::to_string(costForItem));
    CallMethod("setConsumeDiamondNum", costCount);
    // Here the field takes the count left after the spend, where sendConsumeLog puts the game
    // level.
    CallMethod("setConsumeDistance", countAfterCost);
    CallMethod("setConsumeMaxLevel", levelAfterCost);
    CallMethod("setConsumePath", pageId);
    SendLog(ULogType::消费日志);
}

void ULogManager::send307PlayLog(int result, int costItemId, int itemCostCount, int modeName,
                                 int diamondNumRemain, const std::string& roleIds, int playerLevel,
                                 int gameTimeSeconds) {
    InitLog(ULogType::死亡日志);
    CallMethod("setDeathItemCosts", std::to_string(costItemId));
    CallMethod("setDeathRevieveCount", itemCostCount);
    CallMethod("setDeathRoadName", modeName);
    CallMethod("setDeathResult", result);
    CallMethod("setDeathDiamondNum", diamondNumRemain);
    CallMethod("setDeathItems", roleIds);
    CallMethod("setDeathGameTime", gameTimeSeconds);
    CallMethod("setDeathPath", playerLevel);
    SendLog(ULogType::死亡日志);
}

void ULogManager::send307ProductLog(int type, const std::string& items, const std::string& param1,
                                    const std::string& param2) {
    InitLog(ULogType::产出日志);
    CallMethod("setOutPutType", type);
    CallMethod("setOutPutItems", items);
    CallMethod("setOutPutParam", param1);
    CallMethod("setOutPutParam2", param2);
    SendLog(ULogType::产出日志);
}

void ULogManager::OnItemCountChangeEvt(int itemId, int changeNum, const ULogData* data) {
    constexpr int diamond = 1, coin = 2;
    // Only spending of diamonds and coins is logged. A change of -30 is sent as 30, and gains stop
    // here.
    if ((itemId == diamond || itemId == coin) && changeNum < 0)
        sendConsumeLog(-changeNum, itemId, data);
}
