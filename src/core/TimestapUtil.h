// Texts for stored times, which are seconds since 1970 in decimal.
#pragma once

#include <string>

class TimestapUtil {
  public:
    static std::string GetTime(const std::string& time);          // "03月07日 08时05分"
    static std::string DateStringFromNow(const std::string& dt);  // "5分钟前"
};
