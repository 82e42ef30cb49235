// The game's way to the phone's native side.
#pragma once

#include "platform/ULogData.h"

class USDKUtils {
  public:
    static inline bool isPurchasing = false;
    static inline std::string deviceModel;  // as the phone's system names it; empty on a computer

    class UChannelID {
      public:
        static std::string Current() { return ""; }
    };
    class UCommon {
      public:
        static int TopChargePageId() { return 0; }  // 0: no page is open
    };
    class ULogSender {
      public:
        static void sendConsumeLogWithoutUseUPay(int count, int itemId, const ULogData& record);
        static void SendStartGameLog();
        static void SendPageLog(bool isPage, const std::string& from, const std::string& to,
                                const std::string& mark);
    };
};

// What particular app stores want to be told.
class USDKManager {
  public:
    static void OnGamePause() {}
    static std::string scriptDefineSymbol() { return ""; }
};

// Counts how far new players get.
class StepLoggerManager {
  public:
    static void SendStep(int step);
};
