// Scrambles the keys and values of saved progress, so that they can't be read or changed by a
// glance at the file. Decode undoes Encode for any text.
#pragma once

#include <string>

class MD5Code {
  public:
    static std::string Encode(const std::string& source);
    static std::string Decode(const std::string& source);
};
