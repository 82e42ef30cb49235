/*
 * Answers a request for an ad with a choice, starts the chosen unit on the phone and sees to it
 * that the caller hears the end. A request runs from showAd through Choose and ChooseByRule to
 * Start, which files the callback in callMap under the unit's key. The answer comes back through
 * the listeners that init adds to LoadEvents, or through a timer when the phone stays silent, and
 * both finish in End. The state is static, so init has to run before the first request.
 */
#include "ads/InternalHelper.h"

#include <nlohmann/json.hpp>

#include "ads/AdHelper.h"
#include "ads/DataHelper.h"
#include "ads/IPlat.h"
#include "ads/LoadEvents.h"
#include "ads/LoaderManager.h"
#include "ads/LogHelper.h"
#include "ads/PushDataManager.h"
#include "core/Texts.h"
#include "engine/JsonExtension.h"
#include "engine/Settings.h"

std::map<std::string, InternalHelper::Show> InternalHelper::callMap;
std::set<AdType> InternalHelper::playStatusMap;
std::map<std::string, int> InternalHelper::PosMap;
int InternalHelper::shows = 0;

namespace {
constexpr int showWindow = 3000;
// The game stands still while a phone shows an ad, so this is time without one.
constexpr int silenceBeforeStart = 10000, longestSilence = 60000, silenceAfterClose = 2000;

std::string Plays(int position, int plays, const AdCoverParam& rule) {
    return "位置" + std::to_string(position) + " 今日已播放" + std::to_string(plays) + " / " +
           std::to_string(rule.maxPlayTimeOneDay) + "次， ";
}

// A place without a rule has no limit here. With a limit of 5 a show still passes at 5 counted
// plays and is refused at 6.
bool IsOverLimit(int position, const AdCoverParam* rule) {
    const int plays = AdHelper::Instance().GetAdPlayedTimesToDayAtPosition(position);
    if (!rule || plays <= rule->maxPlayTimeOneDay) return false;
    LogHelper::logI("位置" + std::to_string(position) + " 今日播放次数已超过上限" +
                    std::to_string(plays) + " / " + std::to_string(rule->maxPlayTimeOneDay) +
                    "， 不播放广告");
    return true;
}

bool HasRule(int position, const AdCoverParam* rule) {
    if (!rule)
        LogHelper::logI("位置" + std::to_string(position) + " 没有配置高级选项， 不播放插屏");
    return rule != nullptr;
}

// A source of its own, so that ads never change what happens in the game.
int Draw() {
    // The counter goes into the seed, so two draws within one second start from different seeds.
    static uint64_t draws = 0;
    Random chance(static_cast<uint64_t>(Clock::UtcSeconds()) + 7919 * ++draws);
    return chance.Below(1, 101);
}

// Of the unit that it is about; empty when there is none like it.
std::string KeyOf(const EventData& event) {
    const AdUnit unit = PushDataManager::findAdDetail(event.poolType, event.channel, event.unit);
    return unit ? InternalHelper::getAdDetailKey(*unit) : "";
}

void CallBack(const InternalHelper::Callback& callback, bool isWatched) {
    if (callback)
        Guard([&] { callback(isWatched); }, [] { return std::string("the end of an ad"); });
}
}  // namespace

void InternalHelper::init() {
    // These maps outlive a run, but shows is left to count on: a late answer that carries a number
    // from an earlier run cannot match a new show.
    callMap.clear();
    playStatusMap.clear();
    PosMap.clear();
    // First of all listeners: the caller has its reward before the loader counts.
    LoadEvents::PlayResultEvent.push_back([](bool isWatched, int, const EventData& event) {
        LogHelper::logI("播放成功: " + event.unit);
        End(KeyOf(event), isWatched);
    });
    if (PlatManager::IsEditor()) return;
    const auto wait = [](int milliseconds) {
        return [milliseconds](int, const EventData& event) {
            if (IsAwaited(event)) GiveUpAfter(milliseconds, event.poolType, KeyOf(event));
        };
    };
    // Once the ad is open, its 10 seconds for starting become 60 for watching, and closing leaves
    // 2 for the result to arrive.
    LoadEvents::ShowEvent.push_back(wait(longestSilence));
    LoadEvents::CloseEvent.push_back(wait(silenceAfterClose));
    const Ref<Object> receiver = Object::Make("__dynamic_event__");
    receiver->KeepAcrossScenes();
    receiver->Add<LoadEvents>();
    IPlat& plat = PlatManager::CurrentPlat();
    plat.setEventObjName(receiver->name);
    AdHelper::Instance().LoadADConfig();
    // The phone's answer is taken over once only. Later starts return here, so what SetVIP has
    // stored since then stays.
    if (DataHelper::GetInt("__vip__fix__") != 0) return;
    const Settings::Group together;
    SetVIP(plat.CheckIsVIP());
    DataHelper::SetInt("__vip__fix__", 1);
}

bool InternalHelper::VIP() {
    return DataHelper::GetInt("__ad_vip__") == 1;
}
void InternalHelper::SetVIP(bool isVip) {
    DataHelper::SetInt("__ad_vip__", isVip);
}

std::string InternalHelper::getAdDetailKey(const AdDetail& detail) {
    return detail.mAdPlat + "_" + NameOf(detail.mAdUnitType) + "_" + detail.mAdUnitID;
}

// Start files the position under the unit's Key(), so that text has to equal the one built here. A
// unit not shown since init gives 0.
int InternalHelper::getPos(const std::string& plat, const std::string& unit) {
    const auto found = PosMap.find(plat + "_" + unit);
    return found == PosMap.end() ? 0 : found->second;
}

InternalHelper::Choice InternalHelper::Choose(int position, AdType poolType) {
    if (!PushDataManager::HasData()) return {AdStatus::NO_CONFIG, "no_data", {}};
    // Checked before the rule, so a request that comes within 3 seconds of the pool's last show
    // uses up no draw.
    if (playStatusMap.count(poolType)) return {AdStatus::PLAYING, "playing", {}};
    const Choice choice = ChooseByRule(position, poolType);
    if (choice.status != AdStatus::READY) return choice;
    if (const AdUnit unit = LoaderManager::getReadyAd(poolType))
        return {AdStatus::PLAYING, "play", unit};
    LogHelper::logI("no ready");
    return {AdStatus::NO_READY, "no_ready", {}};
}

// READY when nothing speaks against the place.
InternalHelper::Choice InternalHelper::ChooseByRule(int position, AdType poolType) {
    // The daily limit holds for all pools; VIP, rule and chance only for AD. HasRule must come
    // before the draw, which reads the rule without a check.
    const AdCoverParam* const rule = PushDataManager::findConvertParam(position);
    if (IsOverLimit(position, rule)) return {AdStatus::PALY_TIMES_LIMIT, "limit", {}};
    if (poolType != AdType::AD) return {AdStatus::READY, "", {}};
    if (VIP()) return {AdStatus::VIP, "vip", {}};
    if (!HasRule(position, rule)) return {AdStatus::NO_ADVANCE, "no_advance", {}};
    const int draw = Draw();
    const bool isChosen = draw <= rule->mPushRate;
    LogHelper::logI(
        Plays(position, AdHelper::Instance().GetAdPlayedTimesToDayAtPosition(position), *rule) +
        (isChosen ? "概率通过" : "概率控制不播放插屏") + std::to_string(draw) + " -> " +
        std::to_string(rule->mPushRate) + (isChosen ? ", 播放插屏" : ""));
    if (!isChosen) return {AdStatus::RATE_SKIP, "no_rate", {}};
    return {AdStatus::READY, "", {}};
}

AdStatus InternalHelper::showAd(int position, AdType poolType, bool bottom,
                                const std::string& bgColor, const Callback& callback) {
    // Stays ERROR unless the try block runs to its end, because choice is assigned last. The
    // request is logged below in either case.
    Choice choice{AdStatus::ERROR, "error", {}};
    try {
        const Choice found = Choose(position, poolType);
        if (found.unit) {
            found.unit->bottom = bottom;
            found.unit->bgColor = bgColor;
            Start(position, poolType, found.unit, callback);
        } else {
            CallBack(callback, false);
        }
        choice = found;
    } catch (const std::exception& error) {
        LogHelper::logE(error.what());
    }
    const std::string request = EventNameOf(poolType) + "Request";
    IPlat& plat = PlatManager::CurrentPlat();
    plat.SendFacebookLog(request, choice.word);
    plat.SendFirebaseLog(request, choice.word);
    plat.SendRUZMLog(choice.unit ? choice.unit->mAdPlat : "", poolType, 0, request, choice.word);
    return choice.status;
}

void InternalHelper::Start(int position, AdType poolType, const AdUnit& unit,
                           const Callback& callback) {
    const std::string key = getAdDetailKey(*unit);
    End(key, false);  // who still waited for an earlier show of this unit
    // Filed before ShowAd, so an answer that comes during that call already finds its callback.
    // Without the End above, a waiting callback would be overwritten unanswered.
    callMap[key] = {++shows, callback, {}};
    PosMap[unit->Key()] = position;
    try {
        PlatManager::CurrentPlat().ShowAd(position, poolType, *unit, shows);
    } catch (...) {
        // Without this the callback could still be called by a later End, although showAd reports
        // ERROR.
        callMap.erase(key);
        throw;
    }
    // A banner stays among the ready ones and gets no timer here.
    if (poolType != AdType::Banner) {
        GiveUpAfter(silenceBeforeStart, poolType, key);
        LoaderManager::removeReady(poolType, unit);
    }
    playStatusMap.insert(poolType);
    GHandler::WaitForMillSeconds(showWindow, [poolType] { playStatusMap.erase(poolType); });
}

// A phone that never tells the end must not leave the game waiting.
void InternalHelper::GiveUpAfter(int milliseconds, AdType poolType, const std::string& key) {
    const auto show = callMap.find(key);
    if (show == callMap.end()) return;
    // A show has one timer at a time. It knows the key but not the number of the show, so one left
    // running could end a later show of the same unit.
    show->second.patience.Stop();
    show->second.patience = GHandler::WaitForMillSeconds(milliseconds, [poolType, key] {
        LogHelper::logI("no answer about the ad " + key);
        End(key, false);
        // No play result has come that would make LoaderManager refill the pool, so it is done
        // here.
        LoaderManager::FillUp(poolType);
    });
}

void InternalHelper::End(const std::string& key, bool isWatched) {
    const auto found = callMap.find(key);
    if (found == callMap.end()) return;
    // Taken out of the map before the callback runs: the callback may start the same unit again,
    // and a second End for this show finds nothing.
    Show show = std::move(found->second);
    callMap.erase(found);
    show.patience.Stop();
    CallBack(show.callback, isWatched);
}

bool InternalHelper::IsAwaited(const EventData& event) {
    const auto show = callMap.find(KeyOf(event));
    return show != callMap.end() && (event.show == 0 || event.show == show->second.number);
}

// Asks neither for VIP nor for chance, so showAd may still refuse a place for which a unit is
// returned here.
AdUnit InternalHelper::getNextPlayAd(int position, AdType poolType) {
    if (poolType == AdType::AD) {
        const AdCoverParam* const rule = PushDataManager::findConvertParam(position);
        if (!HasRule(position, rule) || IsOverLimit(position, rule)) return nullptr;
    }
    return LoaderManager::getReadyAd(poolType);
}

// With "3,7" the places 3 and 7 are allowed and 5 is not.
bool InternalHelper::checkCanShowAdEnter(AdType type, int pos) {
    const std::string places = PushDataManager::getPosStr(type);
    if (places.empty() || places == "all") return true;
    if (places == "none") return false;
    for (const std::string& place : Split(places, ',')) {
        int number = 0;
        JsonExtension::ReadInt(place, number);
        if (number == pos) return true;
    }
    return false;
}

std::string InternalHelper::getDisplayPosInfo(AdType type) {
    nlohmann::json places = nlohmann::json::array();
    for (const std::string& place : Split(PushDataManager::getPosStr(type), ',')) {
        int number = 0;
        JsonExtension::ReadInt(place, number);
        // Videos have negative positions, so places are given out with that sign: "3,-7" becomes
        // [-3,-7].
        places.push_back(number > 0 ? -number : number);
    }
    return places.dump();
}
