// The game's way to the phone's native side.
#pragma once

#include "platform/ULogData.h"

class USDKUtils {
  public:
    class UCommon {
      public:
        static int TopChargePageId() { return -1; }  // -1: no page is open
    };
    class ULogSender {
      public:
        static void sendConsumeLogWithoutUseUPay(int count, int itemId, const ULogData& record);
    };
};
