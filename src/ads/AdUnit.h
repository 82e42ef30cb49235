// What the ad server's document describes: ad units of the networks, and the rules of the places
// between screens where an ad may come up.
#pragma once

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

// The kind of an ad, and of the pool that it waits in. The numbers travel in documents and
// messages.
enum class AdType {
    Null = -1,
    AD = 0,  // between screens
    Video = 1,
    Banner = 2,
    ScreenVideo = 3,
    NativeModel = 4,
    NatveRendering = 5,
    OpenScreen = 6
};
std::string NameOf(AdType type);       // "Video"; the bare number for an unknown one
std::string EventNameOf(AdType type);  // as the statistics know it: "ScreenAd"

struct AdDetail {
    std::string mAdPlat;  // network
    float mAdUnitECPM = 0;
    int mAdUnitLimit = 0;  // plays a day
    AdType mAdUnitType = AdType::Null;
    std::string mAdAppID;
    std::string mAdAppKey;  // a secret: never in a log
    std::string mAdUnitID;
    // How a banner is shown this time.
    bool bottom = false;
    std::optional<std::string> bgColor;

    std::string ToString() const;
    std::string Key() const { return mAdPlat + "_" + mAdUnitID; }
    bool IsFrom(const std::string& network, const std::string& unit) const {
        return mAdPlat == network && mAdUnitID == unit;
    }
};
// Shared by the pools, the loader's lists and the show that is under way.
using AdUnit = std::shared_ptr<AdDetail>;
using AdUnits = std::vector<AdUnit>;

struct AdCoverParam {
    int position = 0;
    int mPushRate = 0;  // chance in percent
    int maxPlayTimeOneDay = 0;

    // None without a position.
    static std::optional<AdCoverParam> Parse(const nlohmann::json& json);
    std::string ToString() const;
};

void SortByEcpm(AdUnits& units);  // the best paid one first
