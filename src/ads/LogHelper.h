// The ad module's own log: silent unless switched on, but for errors that somebody has to mend.
#pragma once

#include <string>

class LogHelper {
  public:
    static inline bool openLog = false;
    static inline bool useSDKLog = false;  // to the phone's log in place of the game's console

    static void logI(const std::string& message);
    static void logE(const std::string& message);
    static void logFault(const std::string& message);  // always

  private:
    static void Write(const std::string& message, bool isError);
};
