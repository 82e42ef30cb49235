// What a log says of a spend or a page: why, for which item, how many or to which level, and where.
#pragma once

struct ULogData {
    int type = 0, forItemId = 0, itemCountOrLevel = 0, pageName = 0;

    static ULogData Get(int type, int forItemId, int itemCountOrLevel, int pageName);
};

enum class UPayReason { 购买物品 = 1, 升级物品 = 4 };
