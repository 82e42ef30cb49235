/*
 * Keeps, for each pool, the lists of units that are loading, ready or recently failed, and derives
 * from them what may be requested next. AddLoading marks a unit as under way, loadResult ends that
 * and settles its failures, and addReady and RemoveReady maintain the list that getNextReadyAd
 * reads. Loader_ECPM adds the choice: a unit qualifies when it is in none of its pool's three
 * lists and has failures to spare. The lists are separate for each pool, but failures are counted
 * by the unit's key, so a unit found in two pools shares one count.
 */
#include "ads/AdLoader.h"

#include "ads/AdHelper.h"
#include "ads/Handler.h"
#include "ads/LoaderManager.h"
#include "engine/Settings.h"

namespace {
// Looks a pool up without creating it, which lets const methods use it; an unknown pool yields one
// shared empty list. The reference leads into the map, so don't hold it while that pool's list
// changes.
const AdUnits& In(const ILoader::Pools& pools, AdType poolType) {
    static const AdUnits none;
    const auto found = pools.find(poolType);
    return found == pools.end() ? none : found->second;
}
bool Holds(const AdUnits& units, const AdUnit& unit) {
    // Compares shared pointers, not contents: two objects that describe the same ad unit count as
    // different here.
    return std::find(units.begin(), units.end(), unit) != units.end();
}
// Takes out the first match only, so a unit entered twice is still listed afterwards.
bool RemoveOne(AdUnits& units, const AdUnit& unit) {
    const auto place = std::find(units.begin(), units.end(), unit);
    if (place == units.end()) return false;
    units.erase(place);
    return true;
}
std::string Text(float ecpm) {
    return values::Write(&ecpm, values::TypeOf<float>());
}
int PoolSetting(const char* name, AdType poolType) {
    // The pool's number becomes part of the key: batchSize for Video is read from "batchSize_1",
    // and 3 is used where nothing is set.
    return Settings::GetInt(name + ("_" + std::to_string(static_cast<int>(poolType))), 3);
}
}  // namespace

bool ILoader::isInLoadings(AdType poolType, const AdUnit& unit) const {
    return Holds(In(Loadings, poolType), unit);
}
bool ILoader::isInFailList(AdType poolType, const AdUnit& unit) const {
    return Holds(In(Fails, poolType), unit);
}
bool ILoader::isInReadyList(AdType poolType, const AdUnit& unit) const {
    return Holds(In(Readys, poolType), unit);
}
int ILoader::getLoadFailTimes(const AdDetail& unit) const {
    const auto found = LoadFailTimesMap.find(unit.Key());
    return found == LoadFailTimesMap.end() ? 0 : found->second;
}

bool ILoader::addReady(AdType poolType, const AdUnit& unit) {
    // This check comes first, so even a unit that is already listed gets false once its plays for
    // today are used up.
    if (!AdHelper::Instance().isPushItemHasPlayTimeToday(*unit)) return false;
    if (isInReadyList(poolType, unit)) return true;
    Readys[poolType].push_back(unit);
    // Sorting after each addition keeps the best paid unit in front, where getNextReadyAd takes
    // it.
    SortByEcpm(Readys[poolType]);
    return true;
}

bool ILoader::RemoveReady(AdType poolType, const AdUnit& unit) {
    RemoveOne(Readys[poolType], unit);
    // Tells whether the pool still has ready units, not whether this one was found.
    return !Readys[poolType].empty();
}

void ILoader::AddLoading(AdType poolType, const AdUnit& unit) {
    if (!isInLoadings(poolType, unit)) Loadings[poolType].push_back(unit);
}

// Success does not make the unit ready; that takes a separate call of addReady. A failure raises
// the count, which starts at 0, so the first one is logged as 1.
void ILoader::loadResult(bool result, AdType poolType, const AdUnit& unit) {
    if (!unit) return;
    RemoveOne(Loadings[poolType], unit);
    const std::string name = unit->Key(), unitType = NameOf(unit->mAdUnitType);
    if (result) {
        LoadFailTimesMap.erase(name);
        LoaderManager::notifyLog(name + ", 加载成功[" + NameOf(poolType) + ", " + unitType +
                                 "]， 清除失败次数");
        RemoveOne(Fails[poolType], unit);
        return;
    }
    LoaderManager::notifyLog(name + ", 加载失败[" + NameOf(poolType) + ", " + unitType +
                             "]， 当前失败次数为: " + std::to_string(++LoadFailTimesMap[name]));
    Fails[poolType].push_back(unit);
    // In milliseconds. The timer holds its own shared pointer, so the unit outlives the wait even
    // if the other lists let go of it.
    constexpr int coolDown = 30000;
    // The loader lives until the timers of its run are gone.
    GHandler::WaitForMillSeconds(coolDown, [this, poolType, unit] {
        // A success in the meantime may have removed the entry already, and then nothing is
        // logged. The failure count is left as it is, so the retry limit still applies after the
        // wait.
        if (RemoveOne(Fails[poolType], unit))
            LoaderManager::notifyLog("[" + NameOf(unit->mAdUnitType) + ", " + unit->mAdUnitID +
                                     "]失败30s, 被移除失败列表");
    });
}

int Loader_ECPM::getBatchSize(AdType poolType) {
    return PoolSetting("batchSize", poolType);
}

bool Loader_ECPM::checkIsFailTimeLimit(AdType poolType, const AdDetail& unit) const {
    // True means that another try is allowed. With the default of 3, counts 0 to 2 pass; the third
    // failure shuts the unit out until loadResult reports a success for its key.
    return getLoadFailTimes(unit) < PoolSetting("retryTimes", poolType);
}

bool Loader_ECPM::checkCanLoad(AdType poolType, const AdUnit& unit) const {
    // Banners are requested without regard to the plays of the day.
    if (poolType != AdType::Banner && !AdHelper::Instance().isPushItemHasPlayTimeToday(*unit))
        return false;
    return !isInFailList(poolType, unit) && !isInLoadings(poolType, unit) &&
           !isInReadyList(poolType, unit) && checkIsFailTimeLimit(poolType, *unit);
}

bool Loader_ECPM::CheckCanLoadAd(AdType poolType) {
    const AdUnits& pool = In(Items, poolType);
    return std::any_of(pool.begin(), pool.end(),
                       [&](const AdUnit& unit) { return checkCanLoad(poolType, unit); });
}

bool Loader_ECPM::NeedCacheNext(AdType poolType) {
    if (In(Items, poolType).empty()) return false;
    const bool isOneEnough = poolType == AdType::Banner || poolType == AdType::OpenScreen;
    // Units under way count as well, so that the same gap is not filled twice. A Video pool with
    // one ready and one loading has 2 < 3 and wants more; a Banner pool with one loading has 1 < 1
    // and does not.
    return In(Readys, poolType).size() + In(Loadings, poolType).size() < (isOneEnough ? 1 : 3);
}

// Goes through Items in their given order, so that order decides who comes first. The chosen units
// are not marked here: without AddLoading the next call would pick them again.
AdUnits Loader_ECPM::getNextLoadItems(AdType poolType) {
    AdUnits chosen;
    const int batchSize = getBatchSize(poolType);
    for (const AdUnit& unit : In(Items, poolType))
        if (static_cast<int>(chosen.size()) < batchSize && checkCanLoad(poolType, unit))
            chosen.push_back(unit);
    LoaderManager::notifyLog(NameOf(poolType) + (chosen.empty()
                                                     ? " 广告池暂时没有可以缓存的广告"
                                                     : " 存在可请求广告 " + chosen[0]->mAdUnitID));
    return chosen;
}

AdUnit Loader_ECPM::getNextReadyAd(AdType poolType) {
    // The unit stays in the list until RemoveReady is called.
    const AdUnits& ready = In(Readys, poolType);
    return ready.empty() ? nullptr : ready[0];
}

void Loader_ECPM::printStatus(AdType poolType) {
    const std::string pool = NameOf(poolType);
    const AdUnits& units = In(Items, poolType);
    if (units.empty()) {
        LoaderManager::notifyLog("广告池 " + pool + "没有广告配置数据");
        return;
    }
    LoaderManager::notifyLog("\n\n\n>>>>>>>>>> 广告池 " + pool + " 的当前状态开始 <<<<<<<<<<");
    for (const AdUnit& unit : units) {
        const std::string name =
            "[" + unit->mAdPlat + ", " + unit->mAdUnitID + ", " + Text(unit->mAdUnitECPM) + "] ";
        // The last branch also takes in units that were never requested; they show 0 failures and
        // "False".
        if (isInReadyList(poolType, unit))
            LoaderManager::notifyLog(name + "缓存成功");
        else if (isInLoadings(poolType, unit))
            LoaderManager::notifyLog(name + "缓存中");
        else
            LoaderManager::notifyLog(name + "失败: " + std::to_string(getLoadFailTimes(*unit)) +
                                     ", 失败列表? " +
                                     (isInFailList(poolType, unit) ? "True" : "False"));
    }
    if (In(Readys, poolType).empty())
        LoaderManager::notifyLog("广告池" + pool + "没有加载好的广告位");
    LoaderManager::notifyLog(">>>>>>>>>> 广告池 " + pool + " 的当前状态结束 <<<<<<<<<<\n\n\n");
}
