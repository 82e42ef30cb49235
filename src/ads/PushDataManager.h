// What the ad server's document says, as this run of the game knows it: the pools of ad units, and
// the rules of the places between screens. AdHelper fills it once.
#pragma once

#include <map>

#include "ads/AdUnit.h"

class PushDataManager {
  public:
    using Pools = std::map<AdType, AdUnits>;

    static void addConvertItem(const AdCoverParam& convert);  // a later one takes the place's rule
    static const AdCoverParam* findConvertParam(int position);
    static void addAdPoolDatas(AdType poolType, const AdUnits& items, const std::string& pos);
    static void sort();
    static void Clear();  // for the next run

    static bool HasData() { return !mAdMap.empty(); }
    static AdUnit findAdDetail(AdType poolType, const std::string& plat, const std::string& unit);
    static int findAdDetailIndex(AdType poolType, const AdUnit& item);
    static std::string getPosStr(AdType type);  // where the pool's entrances may show
    static bool checkCanPlayToday(int pos, AdType poolType);
    static Pools copyAds() { return mAdMap; }

  private:
    static std::map<int, AdCoverParam> mConvertParams;
    static Pools mAdMap;
    static std::map<AdType, std::string> mPosControl;
};
