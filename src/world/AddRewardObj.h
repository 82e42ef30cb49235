// What a beaten enemy drops: coins that burst out of it.
#pragma once

#include "engine/Ref.h"

class Object;

struct AddRewardObj {
    void SetAddRewardObj(const Object& source) const;

    Ref<Object> rewardObj;
    bool BeRewardProbability = false;  // a random number from min up to, but without, max
    int minRewardNum = 0, maxRewardNum = 0;
    int RewardNum = 0;
};
