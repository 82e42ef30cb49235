#include "core/Prices.h"

BIND_RECORD(CostDatas) {
    FIELD(costItemEnum);
    FIELD(costNum);
    FIELD(buyItemId);
    FIELD(buyNums);
}
BIND_RECORD(RoleCost) {
    FIELD(buyRoleCost);
    FIELD(beUseDebris);
    FIELD(debrisType);
    FIELD(costDedirsNum);
    FIELD(beWatchVideo);
    FIELD(watchVideoTime);
}
BIND_RECORD(RepairCostData) {
    FIELD(repairPercent);
    FIELD(itemEnum);
    FIELD(costNum);
}
BIND_RECORD(CostLuckyDatas) {
    FIELD(itemEnum);
    FIELD(findNums);
    FIELD(costNums);
}
BIND_RECORD(RewardDatas) {
    FIELD(getItemId);
    FIELD(rewardNums);
    FIELD(percent);
}
BIND_RECORD(GameItemData) {
    FIELD(itemEnum);
    FIELD(itemNum);
}
