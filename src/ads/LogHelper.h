// The ad module's own log: silent unless switched on, but for errors that somebody has to mend.
#pragma once

#include <string>

#include "engine/List.h"

class LogHelper {
  public:
    static inline bool openLog = false;
    static inline bool useSDKLog = false;  // to the phone's log in place of the game's console

    static void logI(const std::string& message);
    static void logE(const std::string& message);
    // With parts for the places {0}, {1} and so on. Such an error is written always.
    static void logI(const std::string& format, const List<std::string>& parts);
    static void logE(const std::string& format, const List<std::string>& parts);

  private:
    static void Write(const std::string& message, bool isError);
};

// Where a tracer can be hung in while somebody looks for what holds the ads up. Otherwise silent.
class TestLog {
  public:
    static void onMethodStart(const std::string& /*method*/, const std::string& /*tag*/) {}
    static void onMethodEnd(const std::string& /*method*/, const std::string& /*tag*/) {}
    static void onLoop(const std::string& /*method*/, const std::string& /*tag*/) {}
};
