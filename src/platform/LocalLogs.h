// Stands in for the phone's log service: it gathers the values of each log, and sends them to the
// game's server when there is one.
#pragma once

#include <string>

class LocalLogs {
  public:
    static inline int sent = 0;      // in this run of the program
    static inline std::string last;  // "setDeathResult=1&...", in the order of the names
};
