/*
 * Turns the ad configuration into pools of ad units and counts how often units and positions were
 * played today. LoadADConfig asks the platform for the text, TakeConfig falls back to the stored
 * copy and then to the default one, and ParseADConfig hands rules and pools to PushDataManager
 * before it starts the loaders. A unit that has reached its daily limit is left out of its pool
 * while parsing. The counts live in the settings under keys that contain the day, so a new day
 * starts at 0 without a reset.
 */
#include "ads/AdHelper.h"

#include <nlohmann/json.hpp>

#include "ads/DataHelper.h"
#include "ads/Handler.h"
#include "ads/IPlat.h"
#include "ads/LoaderManager.h"
#include "ads/LogHelper.h"
#include "ads/PushDataManager.h"
#include "core/Texts.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"

using Json = nlohmann::json;

namespace {
constexpr const char* cacheKey = "ad_config_cache_pre";
constexpr const char* countsKey = "ad_counts_of_day";  // the day, and the keys of its counts

// Network, application, key, unit, type, daily limit and earnings stand in one text.
constexpr size_t fieldCount = 7, keyPlace = 2;

// The same without the network's key, for the log.
std::string WithoutKey(const std::string& unit) {
    List<std::string> fields = Split(unit, '|');
    // Only the third field is replaced: "a|b|c|d" becomes "a|b|***|d". A text with fewer fields
    // has nothing in that place.
    if (fields.size() > keyPlace) fields[keyPlace] = "***";
    std::string text = fields[0];
    for (size_t i = 1; i < fields.size(); ++i) text += "|" + fields[i];
    return text;
}

std::string WithoutKeys(const std::string& config) {
    Json json = JsonExtension::Parse(config);
    // A text that can't be parsed can't be searched for keys either, so only its length is logged,
    // such as "(512)".
    if (json.is_null()) return "(" + std::to_string(config.size()) + ")";
    if (!JsonExtension::optArray(json, "data")) return JsonExtension::Write(json);
    // Changes the parsed copy alone; the configuration that is used later keeps its keys.
    for (Json& entry : json["data"])
        if (JsonExtension::optArray(entry, "ad_detail"))
            for (Json& unit : entry["ad_detail"]) unit = WithoutKey(JsonExtension::TextOf(unit));
    return JsonExtension::Write(json);
}

void Store(const std::string& key, int value) {
    DataHelper::SetInt(key, value);
}

// Counts carry their day in their keys. With the first of a new day those before it go, or they
// would make the player's file longer with every day.
void AddOne(const std::string& key) {
    const Settings::Group together;
    const std::string today = AdHelper::GetDayKey();
    List<std::string> known = Split(DataHelper::GetString(countsKey), '|');
    // The list begins with the day, and the keys of its counts follow. Another day in front means
    // that the keys behind it are old.
    if (known.IsEmpty() || known[0] != today) {
        for (const std::string& old : known) Settings::Remove(old);
        DataHelper::SetString(countsKey, today);
    }
    const int count = DataHelper::GetInt(key) + 1;
    // Only the first count of a key adds it to the list, so it stands there once however often it
    // is raised.
    if (count == 1) DataHelper::SetString(countsKey, DataHelper::GetString(countsKey) + '|' + key);
    DataHelper::SetInt(key, count);
}
std::string PositionKey(int position) {
    return "position_" + std::to_string(position) + "_" + AdHelper::GetDayKey();
}
}  // namespace

AdHelper& AdHelper::Instance() {
    static AdHelper helper;
    return helper;
}

void AdHelper::LoadADConfig() {
    // Raised before each request: 0, 1 and 2 let one more through, 3 stops. The retries of
    // TakeConfig pass here too, so they come to an end.
    if (mAdReloadTimes > 2) {
        LogHelper::logI("广告配置重复请求3次， 不再重复请求");
        return;
    }
    ++mAdReloadTimes;
    LogHelper::logI("开始加载广告配置");
    PlatManager::CurrentPlat().GetAdConfig([](const std::string& config) {
        // An error in the configuration ends here in the log and does not reach the platform's
        // code that calls back.
        try {
            Instance().TakeConfig(config);
        } catch (const std::exception& error) {
            LogHelper::logE(error.what());
        }
    });
}

// Takes the first usable source: the answer, the copy of an earlier answer, the platform's
// default. An empty text after all three leads to another request in 30 seconds.
void AdHelper::TakeConfig(std::string config) {
    const Settings::Group together;
    LogHelper::logI("从服务器获取到广告配置数据: " + WithoutKeys(config));
    if (JsonExtension::Parse(config).is_null()) {
        // An error page must not push out the copy of a good day.
        if (!config.empty()) LogHelper::logE("the ad server's answer is no document", {});
        config = DataHelper::GetString(cacheKey);
        LogHelper::logI("缓存中读取到配置:" + WithoutKeys(config));
    } else {
        DataHelper::SetString(cacheKey, config);
    }
    if (config.empty()) {
        config = PlatManager::CurrentPlat().GetDefaultAdConfig();
        LogHelper::logI("本地默认配置:" + WithoutKeys(config));
    }
    if (config.empty()) {
        LogHelper::logI("没有获取到广告控制参数， 间隔30秒重新请求");
        GHandler::WaitForMillSeconds(30000, [] { Instance().LoadADConfig(); });
        return;
    }
    const Json json = JsonExtension::Parse(config);
    // With another status, or none, no pool is filled and no loader starts.
    if (JsonExtension::optInt(json, "status", 0) == 1) ParseADConfig(json);
}

// The order matters: rules and pools have to be complete before they are sorted, and the loaders
// start last. An exception from any entry skips the remaining pools, the sorting and the start.
void AdHelper::ParseADConfig(const Json& json) {
    try {
        ParseRules(json);
        const Json* const pools = JsonExtension::optArray(json, "data");
        if (!pools || pools->empty()) return;
        for (const Json& entry : *pools) ParsePool(entry);
        PushDataManager::sort();
        LoaderManager::startInit();
    } catch (const std::exception& error) {
        LogHelper::logE("解析广告配置报错: {0}", {error.what()});
    }
}

void AdHelper::ParseRules(const Json& json) {
    const Json* const rules = JsonExtension::optArray(json, "coverParam");
    if (!rules) return;
    for (const Json& each : *rules)
        if (const auto rule = AdCoverParam::Parse(each)) PushDataManager::addConvertItem(*rule);
}

void AdHelper::ParsePool(const Json& entry) {
    const int pool = JsonExtension::optInt(entry, "pool_type", -1);
    // Checked as a number before the cast, so that no value outside the known types becomes an
    // AdType. A missing type reads as -1.
    if (pool < static_cast<int>(AdType::AD) || pool > static_cast<int>(AdType::OpenScreen)) {
        LogHelper::logI("广告类型下发错误[" + std::to_string(pool) + "]");
        return;
    }
    const Json* const details = JsonExtension::optArray(entry, "ad_detail");
    if (!details) {
        LogHelper::logI("广告详情下发为空");
        return;
    }
    // Stored for each pool by its number: pool 2 gets "retryTimes_2" and "batchSize_2", with 3
    // where the entry names none.
    for (const char* const number : {"retryTimes", "batchSize"})
        Store(number + ("_" + std::to_string(pool)), JsonExtension::optInt(entry, number, 3));
    AdUnits units;
    int index = 0;
    for (const Json& detail : *details) {
        // Unlike a unit that ParseUnit refuses, a null entry is an error that ends the parsing of
        // the whole configuration.
        if (detail.is_null()) throw Error("an ad unit is missing");
        const AdUnit unit = ParseUnit(JsonExtension::TextOf(detail), index++);
        if (!unit) continue;
        if (isPushItemHasPlayTimeToday(*unit))
            units.push_back(unit);
        else
            LogHelper::logI(unit->ToString() + "   ==>已经没有播放的次数了, 不添加到缓存池");
    }
    PushDataManager::addAdPoolDatas(static_cast<AdType>(pool), units,
                                    JsonExtension::optString(entry, "pos_control"));
}

// None, and a line in the log, for a unit that is of no use.
AdUnit AdHelper::ParseUnit(const std::string& text, int index) const {
    LogHelper::logI("解析: " + WithoutKey(text));
    const auto refuse = [](const std::string& why) {
        LogHelper::logI(why);
        return nullptr;
    };
    if (text.empty()) return refuse("广告详情为空: " + std::to_string(index));
    List<std::string> fields = Split(text, '|');
    if (fields.size() < fieldCount)
        return refuse("广告详情格式不正确: " + WithoutKey(text) +
                      (fields.size() > 1 ? ", 分割长度小于[7]" : ""));
    // Kept untrimmed for the messages, which show what the server really sent.
    const std::string typeAsWritten = fields[4];
    for (std::string& field : fields) field = Trimmed(field);
    if (fields[0].empty()) return refuse("平台名称不能为空字符");
    int type = 0;
    // A type that is no number throws and ends the whole parsing, while -1 or a type that the
    // platform lacks costs just this unit.
    if (!JsonExtension::ReadInt(fields[4], type))
        throw Error("\"" + typeAsWritten + "\" is no type of an ad");
    if (type == -1) return refuse("指定广告类型不正确： " + typeAsWritten);
    const auto unitType = static_cast<AdType>(type);
    if (!PlatManager::CurrentPlat().HasAdType(fields[0], unitType))
        return refuse("没有实现的广告： [" + fields[0] + ", " + NameOf(unitType) + "]");
    const AdUnit unit = std::make_shared<AdDetail>();
    unit->mAdPlat = fields[0];
    unit->mAdAppID = fields[1];
    unit->mAdAppKey = fields[2];
    unit->mAdUnitID = fields[3];
    unit->mAdUnitType = unitType;
    JsonExtension::ReadInt(fields[5], unit->mAdUnitLimit);
    float ecpm = 0;
    // Unreadable or infinite earnings leave the unit's initial value in place.
    if (ParseNumber(fields[6], ecpm) && std::isfinite(ecpm)) unit->mAdUnitECPM = ecpm;
    return unit;
}

std::string AdHelper::GetDayKey() {
    // The day is the player's local one, so the counts begin anew at local midnight.
    return WriteDay(Clock::ToLocal(Clock::UtcSeconds()));
}

// Network and place in the list are not part of the key: units with the same type, application and
// unit share one count.
std::string AdHelper::GetUniqueKey(const AdDetail& detail) {
    return GetDayKey() + "_pushitem_" + NameOf(detail.mAdUnitType) + "_" + detail.mAdAppID + "_" +
           detail.mAdUnitID;
}

int AdHelper::GetPushItemAlreadyPlayTimesToday(const AdDetail& detail) const {
    return DataHelper::GetInt(GetUniqueKey(detail));
}
bool AdHelper::isPushItemHasPlayTimeToday(const AdDetail& detail) const {
    // With a limit of 5, counts of 0 to 4 allow another play. A limit of 0 allows none.
    return GetPushItemAlreadyPlayTimesToday(detail) < detail.mAdUnitLimit;
}
void AdHelper::AddPushItemAlreadyPlayTimesToday(const AdDetail& detail) {
    AddOne(GetUniqueKey(detail));
}
int AdHelper::GetAdPlayedTimesToDayAtPosition(int position) const {
    return DataHelper::GetInt(PositionKey(position));
}
void AdHelper::AddAdPlayedTimesToDayAtPosition(int position) {
    AddOne(PositionKey(position));
}
