/*
 * Keeps three static maps: rules by position, ad units by pool, and the text of positions by pool.
 * The adding methods fill them, and sort has to follow, because new units are put at the end of
 * their pool whatever they earn. The lookups leave the maps as they are and answer null, -1, empty
 * text or false for what is unknown.
 */
#include "ads/PushDataManager.h"

#include "ads/AdHelper.h"
#include "ads/LogHelper.h"
#include "core/Texts.h"

std::map<int, AdCoverParam> PushDataManager::mConvertParams;
PushDataManager::Pools PushDataManager::mAdMap;
std::map<AdType, std::string> PushDataManager::mPosControl;

void PushDataManager::Clear() {
    mConvertParams.clear();
    mAdMap.clear();
    mPosControl.clear();
}

void PushDataManager::addConvertItem(const AdCoverParam& convert) {
    mConvertParams[convert.position] = convert;
}

// The pointer leads into the map. It stays valid while other places are added, shows the new rule
// if its own place is added again, and dies with Clear.
const AdCoverParam* PushDataManager::findConvertParam(int position) {
    const auto found = mConvertParams.find(position);
    return found == mConvertParams.end() ? nullptr : &found->second;
}

void PushDataManager::addAdPoolDatas(AdType poolType, const AdUnits& items,
                                     const std::string& pos) {
    // This creates the pool even when items is empty, after which HasData answers true. The search
    // below sees the units just added, so doubles within items are dropped as well as those from
    // earlier calls, and the first one stays.
    AdUnits& pool = mAdMap[poolType];
    // Answers name network and unit: of two with the same names, the second would never get one.
    for (const AdUnit& unit : items)
        if (!findAdDetail(poolType, unit->mAdPlat, unit->mAdUnitID)) pool.push_back(unit);
    // A second call for a pool replaces this text, while its units add up.
    mPosControl[poolType] = pos;
}

std::string PushDataManager::getPosStr(AdType type) {
    const auto found = mPosControl.find(type);
    return found == mPosControl.end() ? "" : Trimmed(found->second);
}

void PushDataManager::sort() {
    std::string order;
    for (auto& [type, units] : mAdMap) {
        SortByEcpm(units);
        order += "广告池[" + NameOf(type) + "]的排序为： \n";
        for (const AdUnit& unit : units) order += "\t" + unit->ToString() + "\n";
    }
    LogHelper::logI(order);
}

AdUnit PushDataManager::findAdDetail(AdType poolType, const std::string& plat,
                                     const std::string& unit) {
    const auto pool = mAdMap.find(poolType);
    if (pool == mAdMap.end()) return nullptr;
    for (const AdUnit& each : pool->second)
        if (each->IsFrom(plat, unit)) return each;
    return nullptr;
}

// The index follows the present order, so one taken before sort or a further adding may point to
// another unit afterwards. A missing pool and a missing unit both give -1.
int PushDataManager::findAdDetailIndex(AdType poolType, const AdUnit& item) {
    const auto pool = mAdMap.find(poolType);
    if (pool == mAdMap.end()) return -1;
    const auto place = std::find(pool->second.begin(), pool->second.end(), item);
    return place == pool->second.end() ? -1 : static_cast<int>(place - pool->second.begin());
}

// Ads between screens must pass the rule of their place first: with maxPlayTimeOneDay at 3, two
// plays today let it through and three do not, and a place without a rule is refused. Then, for
// any pool, one unit with plays left is enough. An empty pool gives false.
bool PushDataManager::checkCanPlayToday(int pos, AdType poolType) {
    const auto pool = mAdMap.find(poolType);
    if (pool == mAdMap.end()) return false;
    if (poolType == AdType::AD) {
        const AdCoverParam* const rule = findConvertParam(pos);
        if (!rule ||
            AdHelper::Instance().GetAdPlayedTimesToDayAtPosition(pos) >= rule->maxPlayTimeOneDay)
            return false;
    }
    return std::any_of(pool->second.begin(), pool->second.end(), [](const AdUnit& unit) {
        return AdHelper::Instance().isPushItemHasPlayTimeToday(*unit);
    });
}
