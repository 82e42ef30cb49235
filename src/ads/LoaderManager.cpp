/*
 * Keeps the pools of ads filled. startLoad sends the next units of a pool to the phone; the
 * answer, or a timer after a minute without one, tells the loader the result and can lead to the
 * next startLoad until the pool needs nothing more. Ends of shows are logged and counted here, and
 * FillUp replaces what was used. startInit has to come first, because it makes the loader that
 * startLoad and the listeners use without a check.
 */
#include "ads/LoaderManager.h"

#include "ads/AdHelper.h"
#include "ads/BannerController.h"
#include "ads/DataHelper.h"
#include "ads/IPlat.h"
#include "ads/LoadEvents.h"
#include "ads/LogHelper.h"
#include "ads/VideoEvents.h"
#include "engine/Settings.h"

std::unique_ptr<ILoader> LoaderManager::_loader;
std::map<std::pair<AdType, std::string>, GHandler::Timer> LoaderManager::loadTimeoutTimers;
std::set<AdType> LoaderManager::retries;

namespace {
constexpr int aMinute = 60000;

std::string Describe(const AdDetail& unit) {
    return "[" + unit.mAdPlat + ", " + NameOf(unit.mAdUnitType) + ", " + unit.mAdUnitID + "]";
}
AdUnit UnitOf(const EventData& event) {
    return PushDataManager::findAdDetail(event.poolType, event.channel, event.unit);
}
void SendMessage(const EventData& event, int position, const std::string& message) {
    PlatManager::CurrentPlat().SendRUZMLog(event.channel, event.poolType, position, message,
                                           event.unit);
}
}  // namespace

void LoaderManager::Clear() {
    _loader.reset();
    loadTimeoutTimers.clear();
    retries.clear();
}

void LoaderManager::startInit() {
    // The loader has to exist before the listeners that use it. Starting twice without
    // LoadEvents::Clear in between would count plays twice.
    _loader = std::make_unique<Loader_ECPM>(PushDataManager::copyAds());
    LoadEvents::LoadResultEvent.push_back(OnLoadResult);
    LoadEvents::PlayResultEvent.push_back(OnPlayResult);
    LoadEvents::ShowEvent.push_back([](int position, const EventData& event) {
        SendMessage(event, position, EventNameOf(event.poolType));
    });
    LoadEvents::CloseEvent.push_back([](int, const EventData& event) { FillUp(event.poolType); });
    // Runs from 0 to OpenScreen, so the values of AdType must have no gaps up to there, and a pool
    // added behind it would not be loaded.
    for (int pool = 0; pool <= static_cast<int>(AdType::OpenScreen); ++pool)
        startLoad(static_cast<AdType>(pool));
}

void LoaderManager::startLoad(AdType poolType) {
    const std::string pool = NameOf(poolType);
    if (!_loader->NeedCacheNext(poolType)) {
        notifyLog("当前不需要再缓存广告， 本次请求终止[" + pool + "]");
        return;
    }
    const AdUnits units = _loader->getNextLoadItems(poolType);
    if (units.empty()) {
        notifyLog("当前没有可以缓存的广告版位， 本次请求终止[" + pool +
                  "]， 等1分钟之后进行重新尝试");
        LoadInAMinute(poolType);
        return;
    }
    for (const AdUnit& unit : units)
        for (const auto& listener : LoadAdEvent) listener(poolType, unit);
    PlatManager::CurrentPlat().LoadAd(poolType, units);
    // Done after LoadAd, so that no unit is marked as loading when that call throws.
    for (const AdUnit& unit : units) {
        _loader->AddLoading(poolType, unit);
        loadTimeoutTimers[{poolType, unit->Key()}] = GHandler::WaitForMillSeconds(
            aMinute, [poolType, unit] { AfterTimeout(poolType, unit); });
    }
}

// However many answers found nothing to load: once a minute is enough.
void LoaderManager::LoadInAMinute(AdType poolType) {
    if (!retries.insert(poolType).second) return;
    GHandler::WaitForMillSeconds(aMinute, [poolType] {
        // Removed before startLoad, which may find nothing again and has to be able to set the
        // next wait.
        retries.erase(poolType);
        startLoad(poolType);
    });
}

void LoaderManager::AfterTimeout(AdType poolType, const AdUnit& unit) {
    notifyLog(Describe(*unit) + " 加载超时， 尝试下一家加载");
    // Silence counts as a failed load, and the loader must know of it before startLoad picks the
    // next units.
    _loader->loadResult(false, poolType, unit);
    loadTimeoutTimers.erase({poolType, unit->Key()});
    startLoad(poolType);
}

void LoaderManager::StopTimeout(AdType poolType, const AdUnit& unit, bool isLoaded) {
    const auto timer = loadTimeoutTimers.find({poolType, unit->Key()});
    // An answer that comes after its minute finds no timer, unless the unit has been asked for
    // again.
    if (timer == loadTimeoutTimers.end()) return;
    notifyLog(Describe(*unit) + ", 加载结果" + (isLoaded ? "True" : "False") + " 取消加载超时等待");
    timer->second.Stop();
    loadTimeoutTimers.erase(timer);
}

AdUnit LoaderManager::getReadyAd(AdType poolType) {
    return _loader ? _loader->getNextReadyAd(poolType) : nullptr;
}
void LoaderManager::removeReady(AdType poolType, const AdUnit& unit) {
    // InternalHelper calls this with a unit that getReadyAd gave out, so the loader exists.
    _loader->RemoveReady(poolType, unit);
}

void LoaderManager::notifyLog(const std::string& message) {
    for (const auto& listener : LogEvent) listener(message);
    LogHelper::logI(message);
}

void LoaderManager::OnLoadResult(bool isLoaded, const EventData& event) {
    const AdType poolType = event.poolType;
    const AdUnit unit = UnitOf(event);
    bool isReady = false;
    if (unit && isLoaded) {
        // addReady may turn down a loaded unit, and isReady keeps that for the choice below.
        isReady = _loader->addReady(poolType, unit);
        TellOfLoaded(unit, event);
    } else {
        SendMessage(event, 0, event.Reason());
    }
    if (unit) StopTimeout(poolType, unit, isLoaded);
    // Told before NeedCacheNext is asked, so that the loader judges with this result. The unit is
    // null when no known one fits the event.
    _loader->loadResult(isLoaded, poolType, unit);
    if (poolType == AdType::OpenScreen) {
        notifyLog("开屏广告不尝试重新加载");
    } else if (!_loader->NeedCacheNext(poolType)) {
        notifyLog("广告池" + NameOf(poolType) + ", 不需要加载广告");
    } else if (_loader->CheckCanLoadAd(poolType) && isLoaded == isReady) {
        // Reached with true and true after a load that was taken, or false and false after a
        // failure. True and false, a loaded unit turned down, waits a minute instead.
        startLoad(poolType);
    } else {
        // Also when a banner came that has had all its plays of the day: it would come for ever.
        notifyLog("当前没有可以加载的广告， 等1分钟之后进行重新尝试");
        LoadInAMinute(poolType);
    }
    _loader->printStatus(poolType);
}

void LoaderManager::TellOfLoaded(const AdUnit& unit, const EventData& event) {
    const std::string firstHit = EventNameOf(event.poolType) + "_FirstHit";
    // The flag is stored, so the first hit of a pool is sent once; its value is the unit's index
    // in the pool.
    if (DataHelper::GetInt(firstHit) == 0) {
        PlatManager::CurrentPlat().SendFirebaseLog(
            firstHit, std::to_string(PushDataManager::findAdDetailIndex(event.poolType, unit)));
        DataHelper::SetInt(firstHit, 1);
    }
    if (event.poolType == AdType::Banner)
        BannerController::onBannerLoaded();
    else
        SendMessage(event, 0, "loaded");
}

void LoaderManager::OnPlayResult(bool isWatched, int position, const EventData& event) {
    IPlat& plat = PlatManager::CurrentPlat();
    const AdUnit unit = UnitOf(event);
    const bool isSuccess = isWatched && unit;
    const std::string name = EventNameOf(event.poolType) + (isSuccess ? "PlaySuccess" : "PlayFail");
    plat.SendFirebaseLog(name, event.channel);
    plat.SendFirebaseLog(name + "_" + event.channel, "");
    plat.SendFacebookLog(name, event.channel);
    SendMessage(event, position, isSuccess ? "1" : event.Reason());
    if (isSuccess) VideoEvents::checkIsVideoLiker(event.channel, event.poolType);
    if (unit) {
        AdHelper& counts = AdHelper::Instance();
        if (isWatched) {
            const Settings::Group together;
            // A watched show raises two counters: that of its place, which IsOverLimit compares
            // with the rule, and that of the unit, which is logged against mAdUnitLimit.
            counts.AddAdPlayedTimesToDayAtPosition(position);
            counts.AddPushItemAlreadyPlayTimesToday(*unit);
        }
        notifyLog("[" + NameOf(event.poolType) + ", " + unit->mAdPlat + ", " + unit->mAdUnitID +
                  ", " + values::Write(&unit->mAdUnitECPM, values::TypeOf<float>()) +
                  "] 播放成功, 已播放次数为: " +
                  std::to_string(counts.GetPushItemAlreadyPlayTimesToday(*unit)) + " / " +
                  std::to_string(unit->mAdUnitLimit));
    }
    _loader->printStatus(event.poolType);
    if (!isWatched) FillUp(event.poolType);  // what never opened is never closed
}

void LoaderManager::FillUp(AdType poolType) {
    // OpenScreen is loaded at the start and not refilled here. A missing loader is no error.
    if (_loader && poolType != AdType::OpenScreen && _loader->NeedCacheNext(poolType))
        startLoad(poolType);
}
