// What a log says of a spend: on which page, why, for which item, and how many or to which level.
#pragma once

struct ULogData {
    int pageName = 0, type = 0, forItemId = 0, itemCountOrLevel = 0;

    // Without a page it is the one that is open.
    static ULogData Get(int type, int forItemId, int count, int pageName);
    // Logs what is missing.
    static bool IsNullOrEmpty(const ULogData* data);
};

enum class UPayReason { 购买物品 = 1, 升级物品 = 4 };
