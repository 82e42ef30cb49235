/*
 * Binds the fields of the price and reward records to their names, so that data files can fill
 * them; RoleCost holds a whole CostDatas.
 */
#include "core/Prices.h"

BIND_RECORD(CostDatas) {
    FIELDS(costItemEnum, costNum, buyItemId, buyNums);
}
BIND_RECORD(RoleCost) {
    FIELDS(buyRoleCost, beUseDebris, debrisType, costDedirsNum, beWatchVideo, watchVideoTime);
}
BIND_RECORD(RepairCostData) {
    FIELDS(repairPercent, itemEnum, costNum);
}
BIND_RECORD(CostLuckyDatas) {
    FIELDS(itemEnum, findNums, costNums);
}
BIND_RECORD(RewardDatas) {
    FIELDS(getItemId, rewardNums, percent);
}
BIND_RECORD(GameItemData) {
    FIELDS(itemEnum, itemNum);
}
