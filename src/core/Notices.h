// What the phone's services tell the player. They know no screens: each screen puts itself here.
#pragma once

#include "core/Prices.h"

struct Notices {
    static inline void (*say)(const std::string& word) = nullptr;     // a short message
    static inline void (*refuse)(const std::string& word) = nullptr;  // why something can't be had
    static inline void (*showReward)(const List<GameItemData>& rewards, bool beRewardRole,
                                     const std::string& tip, bool beShowVideoReward) = nullptr;
    static inline void (*giftArrived)() = nullptr;  // what a gift code brought
    static inline void (*showMailCount)(int unread) = nullptr;
};
