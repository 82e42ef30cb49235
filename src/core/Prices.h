// Small records of prices and rewards that roster, shop, draws and result screens share.
#pragma once

#include "core/ItemEnum.h"
#include "engine/List.h"

// A price, or an offer of the shop.
struct CostDatas {
    ItemEnum costItemEnum = ItemEnum::NONE;
    int costNum = 0;
    ItemEnum buyItemId = ItemEnum::NONE;
    int buyNums = 0;
};

// How a role is unlocked: for items, or for fragments or badges, or by watching videos.
struct RoleCost {
    CostDatas buyRoleCost;
    bool beUseDebris = false;
    ItemEnum debrisType = ItemEnum::NONE;
    int costDedirsNum = 0;
    bool beWatchVideo = false;
    int watchVideoTime = 0;
};

struct RepairCostData {
    int repairPercent = 0;  // of durability that is left
    ItemEnum itemEnum = ItemEnum::NONE;
    int costNum = 0;
};

// A price of the lucky wheel and the treasure hunts.
struct CostLuckyDatas {
    ItemEnum itemEnum = ItemEnum::NONE;
    int findNums = 0, costNums = 0;
};

struct RewardDatas {
    List<ItemEnum> getItemId;  // one of them
    int rewardNums = 0;
    int percent = 0;  // its weight in a draw
};

struct GameItemData {
    ItemEnum itemEnum = ItemEnum::NONE;
    int itemNum = 0;
};
