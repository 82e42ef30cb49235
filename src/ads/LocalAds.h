// Stands in for the phone's ad networks: loads take a moment and sometimes fail, and VideoScreen is
// the ad. Scripts decide in place of chance: `set LocalAds.plays Bad`.
#pragma once

class LocalAds {
  public:
    enum class Answer { ByChance, Good, Bad, None };

    static inline Answer loads = Answer::ByChance, plays = Answer::ByChance;
};
