// Keeps the pools of ads filled: asks the phone for the next units, waits for its answers, and
// tries again later when there is nothing to get.
#pragma once

#include <set>

#include "ads/AdLoader.h"
#include "ads/Handler.h"

struct EventData;

class LoaderManager {
  public:
    static void startInit();
    static void startLoad(AdType poolType);
    static AdUnit getReadyAd(AdType poolType);  // none before there is a document
    static void removeReady(AdType poolType, const AdUnit& unit);
    static void FillUp(AdType poolType);  // after a show, however it ended
    static void notifyLog(const std::string& message);
    static void Clear();

    static inline std::vector<std::function<void(AdType, const AdUnit&)>> LoadAdEvent;
    static inline std::vector<std::function<void(const std::string&)>> LogEvent;

  private:
    static void OnLoadResult(bool isLoaded, const EventData& event);
    static void OnPlayResult(bool isWatched, int position, const EventData& event);
    static void TellOfLoaded(const AdUnit& unit, const EventData& event);
    static void StopTimeout(AdType poolType, const AdUnit& unit, bool isLoaded);
    static void AfterTimeout(AdType poolType, const AdUnit& unit);
    static void LoadInAMinute(AdType poolType);

    static std::unique_ptr<ILoader> _loader;
    static std::map<std::pair<AdType, std::string>, GHandler::Timer> loadTimeoutTimers;
    static std::set<AdType> retries;  // pools that are looked at again within a minute
};
