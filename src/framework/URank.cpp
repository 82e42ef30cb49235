/*
 * Keeps the day's best score and distance in the player's saved data, with all-time bests under
 * separate keys, and trades ranks with the server through two functions set from outside. Read
 * must come before HandlePlayerScoreOnGameOver, which compares with the values held in memory.
 * GetGameRank stores its callback and asks; OnGotRankData parses the answer and passes the result
 * to that callback.
 */
#include "framework/URank.h"

#include <nlohmann/json.hpp>

#include "core/MD5Code.h"
#include "core/UPlayerUtils.h"
#include "engine/JsonExtension.h"
#include "engine/Numbers.h"

using nlohmann::json;

namespace {
constexpr const char *dayKey = "highestScoreDay", *scoreKey = "highestScore",
                     *distanceKey = "highestDistance";

int Today() {
    return Clock::ToLocal(Clock::UtcSeconds()).day;
}

void SaveBest(const std::string& key, int best) {
    UPlayerUtils::Save(key, MD5Code::Encode(std::to_string(best)));
}
int ReadBest(const std::string& key) {
    int best = 0;
    // The default is encoded as well, so a missing value takes the same way through Decode as a
    // saved one.
    ParseNumber(MD5Code::Decode(UPlayerUtils::GetString(key, MD5Code::Encode("0"))), best);
    return best;
}

float BestOfAllTime(const std::string& key) {
    return UPlayerUtils::GetFloat(key + "_keep", 0);
}
void RaiseBestOfAllTime(const std::string& key, int reached) {
    if (static_cast<float>(reached) > BestOfAllTime(key))
        UPlayerUtils::Save(key + "_keep", static_cast<float>(reached));
}

constexpr auto TextOf = JsonExtension::TextOf;  // numbers may come as texts

int NumberOf(const json& value) {
    return NeedNumber<int>(TextOf(value));
}

// Fields read with at() are required and throw when missing; those tested with contains() may be
// absent. The rank is filled in place, so what was read before an exception remains in it.
void ReadReply(const json& data, URankData& rank) {
    int seconds = 0;
    if (data.contains("time") && ParseNumber(TextOf(data["time"]), seconds))
        rank.overTime = URank::GetTimeFormatStr(seconds);
    rank.userCount = data.contains("count") ? TextOf(data["count"]) : "100000+";
    rank.imageUrl = TextOf(data.at("images"));
    if (data.contains("myrank")) {
        const json& own = data["myrank"];
        // The final true tells OnGotRankData that the server already ranks this player.
        rank.mSelf = {"我", "", TextOf(own.at("score")), NumberOf(own.at("rank")), true};
    }
    if (!data.contains("rank")) return;
    for (const json& each : data["rank"])
        rank.rankUsers.Add({TextOf(each.at("nickname")), TextOf(each.at("uid")),
                            TextOf(each.at("score")), NumberOf(each.at("rank")), false});
}
}  // namespace

void URankUser::LogShow() const {
    Log::Info("nickName:" + nickName + " userId:" + userId + " rank:" + std::to_string(rank) +
              " score:" + score);
}

void URank::Read() {
    // Any differing day resets, and -1 makes the first run do so too.
    if (UPlayerUtils::GetInt(dayKey, -1) != Today()) {
        UPlayerUtils::Save(dayKey, Today());
        SaveBest(scoreKey, 0);
        SaveBest(distanceKey, 0);
    }
    highestScore = ReadBest(scoreKey);
    highestDistance = ReadBest(distanceKey);
}

bool URank::SaveScore(int score) {
    const int best = ReadBest(scoreKey);
    Log::Info("SaveScore: highestScore:" + std::to_string(best) +
              " new Score:" + std::to_string(score));
    // Kept apart from the day's best: with 0 today and 300 of all time, a score of 50 is today's
    // record but leaves the 300.
    RaiseBestOfAllTime(scoreKey, score);
    if (score <= best) return false;
    Log::Info("New Record: " + std::to_string(score));
    // For a record set after midnight in a running game, the next Read would otherwise find the
    // old day and reset it.
    UPlayerUtils::Save(dayKey, Today());
    SaveBest(scoreKey, score);
    highestScore = score;
    return true;
}

bool URank::SaveDistance(int dis) {
    const int best = ReadBest(distanceKey);
    Log::Info("SaveDistance: highestDistance:" + std::to_string(best) +
              " new Distance:" + std::to_string(dis));
    RaiseBestOfAllTime(distanceKey, dis);
    if (dis <= best) return false;
    Log::Info("New Record: " + std::to_string(dis));
    SaveBest(distanceKey, dis);
    highestDistance = dis;
    return true;
}

float URank::MaxScore() {
    return BestOfAllTime(scoreKey);
}
float URank::MaxDistance() {
    return BestOfAllTime(distanceKey);
}

void URank::HandlePlayerScoreOnGameOver(int score) {
    // An equal score passes and is uploaded again, which OnGotRankData uses to send the known
    // best.
    if (highestScore > score) return;
    Log::Info("uploadScore:highestScore:" + std::to_string(highestScore) +
              " score:" + std::to_string(score));
    SaveScore(score);
    if (submitRankScore) submitRankScore(score);
}

void URank::GetGameRank(Callback callback) {
    // Only one callback is held, so a second request replaces the first.
    OnGotRankDataCB = std::move(callback);
    if (askForRank) askForRank(OnGotRankData);
}

void URank::OnGotRankData(const std::string& data) {
    Log::Info("data:" + data);
    if (data.empty()) return;
    URankData rank;
    try {
        const json reply = JsonExtension::Parse(data);
        if (TextOf(reply.at("status")) == "1") {
            ReadReply(reply.at("data"), rank);
            if (!rank.mSelf.mySelf) HandlePlayerScoreOnGameOver(highestScore);
        }
    } catch (const std::exception&) {
        Log::Error("allRankJson error.");
    }
    // Runs after a refusal or a parsing error too, with whatever rank holds by then. The copy lets
    // the callback call GetGameRank itself.
    if (const Callback callback = OnGotRankDataCB) callback(rank);
}

std::string URank::GetTimeFormatStr(int time) {
    if (time < 60) return "";
    // 93780 seconds are 1 day, 7380 left for 2 hours, and 180 beyond full hours for 3 minutes:
    // "1天2时3分".
    return std::to_string(time / 86400) + "天" + std::to_string(time % 86400 / 3600) + "时" +
           std::to_string(time % 3600 / 60) + "分";
}
