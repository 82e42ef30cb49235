/*
 * Gives ad kinds, units and place rules their text form, reads a rule from JSON, and ranks units
 * by what they pay.
 */
#include "ads/AdUnit.h"

#include <nlohmann/json.hpp>

#include "engine/JsonExtension.h"

// NameOf takes its text from these names, and EventNameOf passes four of them on to the
// statistics, so a new spelling changes both.
BIND_ENUM(AdType, Null, AD, Video, Banner, ScreenVideo, NativeModel, NatveRendering, OpenScreen)

std::string NameOf(AdType type) {
    return binding::EnumName(typeid(AdType), static_cast<int>(type));
}

std::string EventNameOf(AdType type) {
    switch (type) {
        case AdType::AD:
            return "ScreenAd";
        case AdType::NatveRendering:
            return "NativeRender";
        case AdType::OpenScreen:
            return "OpenAd";
        case AdType::Video:
        case AdType::Banner:
        case AdType::ScreenVideo:
        case AdType::NativeModel:
            return NameOf(type);
        // Reached by Null and by numbers outside the enum.
        default:
            return "unkown";
    }
}

// Leaves out mAdAppKey, which must not get into a log.
std::string AdDetail::ToString() const {
    return "广告平台[" + mAdPlat + "] 广告类型[" + NameOf(mAdUnitType) + "] 广告ID[" + mAdAppID +
           "] 广告单元[" + mAdUnitID + "] 日上限[" + std::to_string(mAdUnitLimit) + "] ECPM[" +
           values::Write(&mAdUnitECPM, values::TypeOf<float>()) + "] ";
}

std::optional<AdCoverParam> AdCoverParam::Parse(const nlohmann::json& json) {
    AdCoverParam rule;
    // Only the site is required: a rule with site "3" alone gets position 3, rate 0 and limit 0.
    if (!JsonExtension::ReadInt(JsonExtension::optString(json, "site"), rule.position))
        return std::nullopt;
    rule.mPushRate = JsonExtension::optInt(json, "rate", 0);
    rule.maxPlayTimeOneDay = JsonExtension::optInt(json, "limit", 0);
    return rule;
}
std::string AdCoverParam::ToString() const {
    return "位置[" + std::to_string(position) + "] 概率[" + std::to_string(mPushRate) +
           "] 日限定次数[" + std::to_string(maxPlayTimeOneDay) + "] ";
}

void SortByEcpm(AdUnits& units) {
    // Units that pay the same keep their order, so sorting again does not shuffle them.
    std::stable_sort(units.begin(), units.end(), [](const AdUnit& a, const AdUnit& b) {
        return a->mAdUnitECPM > b->mAdUnitECPM;
    });
}
