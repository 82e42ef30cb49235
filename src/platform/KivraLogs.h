// Logs and events of the second set of services. Its logs go the same way as the game's own
// (ULogManager.h): one is opened, filled value by value, and sent. Of its events nobody keeps
// count.
#pragma once

#include <string>

#include "platform/KivraControl.h"
#include "platform/NativeSide.h"

class ILog {
  public:
    void Init();
    void InitLog(int logType) const { mJava.Call("initLogT", logType); }
    void SendLog(int logType) const { mJava.Call("sendLog", logType); }

    // Of a level that was played.
    void SetDeathScore(int score) const { mJava.Call("setDeathScore", score); }
    void SetDeathDistance(int distance) const { mJava.Call("setDeathDistance", distance); }
    void SetDeathRoadName(int level) const { mJava.Call("setDeathRoadName", level); }
    void SetDeathRevieveCount(int count) const { mJava.Call("setDeathRevieveCount", count); }
    void SetDeathItemCosts(const std::string& items) const {
        mJava.Call("setDeathItemCosts", items);
    }
    void SetDeathDiamondNum(int count) const { mJava.Call("setDeathDiamondNum", count); }
    void SetDeathResult(int result) const { mJava.Call("setDeathResult", result); }
    void SetDeathItems(const std::string& items) const { mJava.Call("setDeathItems", items); }
    void SetDeathGameStar(int stars) const { mJava.Call("setDeathGameStar", stars); }
    void SetDeathCoinCollection(int coins) const { mJava.Call("setDeathCoinCollection", coins); }
    void SetDeathGameTime(int seconds) const { mJava.Call("setDeathGameTime", seconds); }
    void SetDeathPath(int path) const { mJava.Call("setDeathPath", path); }
    void SetDeathHeroId(const std::string& hero) const { mJava.Call("setDeathHeroId", hero); }

    // Of coins or diamonds that were spent.
    void SetConsumeItemId(int itemId) const { mJava.Call("setConsumeItemId", itemId); }
    void SetConsumeDistance(int distance) const { mJava.Call("setConsumeDistance", distance); }
    void SetConsumeMaxLevel(int level) const { mJava.Call("setConsumeMaxLevel", level); }
    void SetConsumeCardNum(int itemId) const { mJava.Call("setConsumeCardNum", itemId); }
    void SetConsumeDiamondNum(int count) const { mJava.Call("setConsumeDiamondNum", count); }
    void SetConsumePath(int page) const { mJava.Call("setConsumePath", page); }
    void SetConsumeHeroId(const std::string& hero) const { mJava.Call("setConsumeHeroId", hero); }

    // Of a way from one page to another.
    void SetPageType(int type) const { mJava.Call("setPageType", type); }
    void SetPageFrom(const std::string& page) const { mJava.Call("setPageFrom", page); }
    void SetPageTo(const std::string& page) const { mJava.Call("setPageTo", page); }
    void SetPageRemark(const std::string& mark) const { mJava.Call("setPageRemark", mark); }

  private:
    NativeClass mJava;
};

// Whole logs.
class LogSender : public ILog {
  public:
    void SetConsumeDistance(int) const {}  // not kept here

    void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                     const std::string& mark) const;
    void SendStartGameLog() const;
    void SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                         int gameTimeSeconds, int coinCollection) const;
    void SendPlayLog(int code, int revieveCount, float distance, float score, int gameTimeSeconds,
                     int coinCollection) const;
    void SendConsumeLog(bool isBuyItem, int costCount, int coinOrDiamondId, int itemIdFor,
                        int consumePath) const;
};

// A service that counts events derives from it.
class IAnaly {
  public:
    virtual ~IAnaly() = default;
    virtual void Init() {}
    virtual void SendLog(const std::string& /*category*/, const std::string& /*action*/,
                         const std::string& /*label*/) {}
    virtual void SendStreamEvent(const std::string& /*eventName*/, const std::string& /*param*/,
                                 bool /*newUserEvent*/) {}
    virtual void SendStreamEventJson(const std::string& /*eventName*/, const std::string& /*json*/,
                                     bool /*newUserEvent*/) {}
};

// The way to the one that counts for this platform.
class Analystics {
  public:
    void Init() const { Impl().Init(); }
    void SendLog(const std::string& category, const std::string& action,
                 const std::string& label) const {
        Impl().SendLog(category, action, label);
    }
    void SendStreamEvent(const std::string& eventName, const std::string& param,
                         bool newUserEvent) const {
        Impl().SendStreamEvent(eventName, param, newUserEvent);
    }
    void SendStreamEventJson(const std::string& eventName, const std::string& json,
                             bool newUserEvent) const {
        Impl().SendStreamEventJson(eventName, json, newUserEvent);
    }

  private:
    static IAnaly& Impl() { return KivraControl::getAnalyImpl(); }
};
