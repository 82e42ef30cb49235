// Knows of each ad unit whether it is ready, being loaded or has just failed, and chooses which
// ones to load next.
#pragma once

#include "ads/PushDataManager.h"

class ILoader {
  public:
    using Pools = PushDataManager::Pools;

    explicit ILoader(Pools items) : Items(std::move(items)) {}
    virtual ~ILoader() = default;

    virtual AdUnits getNextLoadItems(AdType poolType) = 0;
    virtual AdUnit getNextReadyAd(AdType poolType) = 0;
    virtual bool NeedCacheNext(AdType poolType) = 0;
    virtual bool CheckCanLoadAd(AdType poolType) = 0;
    virtual void printStatus(AdType poolType) = 0;

    bool addReady(AdType poolType, const AdUnit& unit);     // false when it may not play today
    bool RemoveReady(AdType poolType, const AdUnit& unit);  // true when others are left
    void AddLoading(AdType poolType, const AdUnit& unit);
    void loadResult(bool result, AdType poolType, const AdUnit& unit);
    bool isInLoadings(AdType poolType, const AdUnit& unit) const;
    bool isInFailList(AdType poolType, const AdUnit& unit) const;
    bool isInReadyList(AdType poolType, const AdUnit& unit) const;
    int getLoadFailTimes(const AdDetail& unit) const;

  protected:
    Pools Items, Readys, Fails, Loadings;
    std::map<std::string, int> LoadFailTimesMap;
};

// The best paid units first, a few at a time.
class Loader_ECPM : public ILoader {
  public:
    using ILoader::ILoader;
    AdUnits getNextLoadItems(AdType poolType) override;
    AdUnit getNextReadyAd(AdType poolType) override;
    bool NeedCacheNext(AdType poolType) override;
    bool CheckCanLoadAd(AdType poolType) override;
    void printStatus(AdType poolType) override;

    static int getBatchSize(AdType poolType);
    bool checkIsFailTimeLimit(AdType poolType, const AdDetail& unit) const;  // may fail again
    bool checkCanLoad(AdType poolType, const AdUnit& unit) const;
};
