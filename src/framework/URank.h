// The player's best score and distance, of the day and of all time, and the ranks that the server
// knows.
#pragma once

#include <functional>
#include <string>

#include "engine/List.h"

struct URankUser {
    std::string nickName = "--", userId, score = "0";
    int rank = 0;
    bool mySelf = false;

    void LogShow() const;
};

struct URankData {
    std::string overTime, userCount, imageUrl;  // the time left, and the picture of the prize
    URankUser mSelf;
    List<URankUser> rankUsers;
};

class URank {
  public:
    using Callback = std::function<void(const URankData&)>;

    static void Initialize() { Read(); }
    static void Read();  // on a new day the day's bests begin at 0
    // True for a new best of the day.
    static bool SaveScore(int score);
    static bool SaveDistance(int dis);
    static float MaxScore();
    static float MaxDistance();

    // Uploads a score that is at least the day's best.
    static void HandlePlayerScoreOnGameOver(int score);
    static void GetGameRank(Callback callback);
    static void OnGotRankData(const std::string& data);  // the server's answer
    static std::string GetTimeFormatStr(int time);  // "1天2时3分"; "" for less than a minute

    // The way to the server; the phone's side sets them.
    static inline std::function<void(int score)> submitRankScore;
    static inline std::function<void(std::function<void(const std::string&)>)> askForRank;

  private:
    static inline int highestScore = 0, highestDistance = 0;
    static inline Callback OnGotRankDataCB;
};
