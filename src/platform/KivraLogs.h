// Logs and events of the second set of services. Its logs go the same way as the game's own
// (ULogManager.h); of its events nobody keeps count here.
#pragma once

#include <string>

#include "platform/NativeSide.h"

class LogSender {
  public:
    void Init();
    void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                     const std::string& mark) const;
    void SendStartGameLog() const;
    void SendGameOverLog(bool isWin, int revieveCount, float distance, float score,
                         int gameTimeSeconds, int coinCollection) const;
    void SendPlayLog(int code, int revieveCount, float distance, float score, int gameTimeSeconds,
                     int coinCollection) const;
    void SendConsumeLog(bool isBuyItem, int costCount, int coinOrDiamondId, int itemIdFor,
                        int consumePath) const;

  private:
    NativeClass mJava;
};

class Analystics {
  public:
    void SendLog(const std::string&, const std::string&, const std::string&) const {}
    void SendStreamEvent(const std::string&, const std::string&, bool) const {}
};
