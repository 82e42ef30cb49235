// Asks for the ad server's document, keeps a copy for days without a network, and turns it into
// pools and rules. It also counts what was played on each day.
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

#include "ads/AdUnit.h"

class AdHelper {
  public:
    static AdHelper& Instance();

    void LoadADConfig();  // at most three times in a run
    void ParseADConfig(const nlohmann::json& json);

    static std::string GetDayKey();  // today
    static std::string GetUniqueKey(const AdDetail& detail);
    int GetPushItemAlreadyPlayTimesToday(const AdDetail& detail) const;
    bool isPushItemHasPlayTimeToday(const AdDetail& detail) const;
    void AddPushItemAlreadyPlayTimesToday(const AdDetail& detail);
    int GetAdPlayedTimesToDayAtPosition(int position) const;
    void AddAdPlayedTimesToDayAtPosition(int position);

    int mAdReloadTimes = 0;

  private:
    void TakeConfig(std::string config);
    void ParseRules(const nlohmann::json& json);
    void ParsePool(const nlohmann::json& entry);
    AdUnit ParseUnit(const std::string& text, int index) const;
};
