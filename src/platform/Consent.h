// Whether the player has agreed to the terms of use and the privacy notice. Before that nothing is
// sent that tells of him.
#pragma once

#include "ads/DataHelper.h"

struct Consent {
    static constexpr const char* key = "BePopPanelUserServerPrivacy";
    static bool IsGiven() { return DataHelper::GetInt(key) == 1; }
    static void Set(bool isGiven) { DataHelper::SetInt(key, isGiven); }
};
