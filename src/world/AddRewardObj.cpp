/*
 * Spawns a fixed or random number of rewards one unit above a given object and makes the coins
 * among them burst.
 */
#include "world/AddRewardObj.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Random.h"
#include "world/Coin.h"

BIND_RECORD(AddRewardObj) {
    FIELDS(rewardObj, BeRewardProbability, minRewardNum, maxRewardNum, RewardNum);
}

void AddRewardObj::SetAddRewardObj(const Object& source) const {
    // With limits 2 and 5 the draw gives 2, 3 or 4. A fixed count of 0 drops nothing.
    const int count =
        BeRewardProbability ? Random::game.Below(minRewardNum, maxRewardNum) : RewardNum;
    for (int i = 0; i < count; ++i) {
        const Ref<Object> reward = Data::self->objectPool->SetSpawn(
            rewardObj, source.Position() + Vector3::up, source.Rotation());
        if (const Ref<Coin> coin = reward ? reward->Get<Coin>() : nullptr) coin->CoinExplode();
    }
}
