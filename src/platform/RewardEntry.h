// One reward in an answer from outside: its kind, an item and a number, written as "1_2_100".
#pragma once

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "core/Prices.h"

struct RewardEntry {
    static constexpr int addsItem = 1, raisesLevel = 2, opensLevels = 3, lightsPicture = 4;
    static constexpr int countsHuntVideo = 5;  // towards a free treasure hunt of the kind `itemId`
    static constexpr int usesUpDouble = 6;     // the doubled rewards of the chapter `itemId`
    static constexpr int countsRoleVideo = 7;  // towards the role `itemId`
    static constexpr int usesUpFreeLevel = 8;  // the day's, of the role `itemId`
    static constexpr int usesUpVideoGift = 9;  // the day's

    int type = 0, itemId = 0, count = 0;

    // None for fewer than three parts. A part that is no number is 0.
    static std::optional<RewardEntry> Read(const std::string& text);
    // Those of the list "data" that can be read.
    static std::vector<RewardEntry> ReadAll(const nlohmann::json& reply);
    static std::vector<RewardEntry> ReadList(const std::string& texts);  // "1_2_100,2_20_1"
    std::string Write() const;
    static std::string WriteList(const List<GameItemData>& items);

    // Puts all of them on disk at once, and answers what to tell the player.
    static std::string GrantAll(const std::vector<RewardEntry>& rewards);
};
