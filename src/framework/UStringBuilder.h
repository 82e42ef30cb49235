// Puts messages together in one text that never grows past the number of letters it was made for:
// what is too much is cut off.
#pragma once

#include "core/Texts.h"

class UStringBuilder {
  public:
    explicit UStringBuilder(size_t len) : capacity(len) { builder.reserve(len); }

    void Clear() { builder.clear(); }
    void Append(const std::string& value);
    void Append(int value);
    void AppendToStart(const std::string& value);
    void AppendFormat(const std::string& value, const List<std::string>& args);
    std::string ToString() const;  // without white space at both ends
    // Writes the digits there, and answers how many they are.
    static int ToCharArray(uint32_t value, char* buffer, int bufferIndex);

  private:
    void Cut();

    size_t capacity;
    std::string builder;
};
