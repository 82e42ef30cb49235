// Whether the player has agreed to the terms of use and the privacy notice. Otherwise nothing is
// sent.
#pragma once

#include "ads/DataHelper.h"

struct Consent {
    static constexpr const char* key = "BePopPanelUserServerPrivacy";
    static inline bool isTakenBack = false;  // while his tick on the main menu is gone
    static bool IsStored() { return DataHelper::GetInt(key) == 1; }
    static bool IsGiven() { return IsStored() && !isTakenBack; }
    static void Set(bool isGiven) { DataHelper::SetInt(key, isGiven); }
};
