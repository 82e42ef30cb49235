// What the treasure hunts cost and bring. Kind 0 is the normal hunt, with one prize; kind 1 is the
// mystical one, with a fixed prize among several.
#pragma once

#include "core/Prices.h"
#include "engine/Component.h"

class LuckyData : public Component {
  public:
    static inline Ref<LuckyData> self;
    enum Kind { normal, mystical };

    // The prizes of one hunt, for a screen with so many places.
    List<GameItemData> Draw(int count, int places) const;
    void OnCreate() override { self = this; }

    List<CostLuckyDatas> costLuckyDatas;  // by kind
    List<RewardDatas> nomalRewardDatas, specialRewardDatas, fixRewardDatas;
};
