// Reads numbers in texts that players, stores or servers wrote. Only a text that is a number from
// its first letter to its last counts.
#pragma once

#include <charconv>
#include <string_view>

#include "engine/Log.h"

// The number is untouched when this returns false.
template <class Number>
bool ParseNumber(std::string_view text, Number& number) {
    Number parsed{};
    const char* const end = text.data() + text.size();
    const auto read = std::from_chars(text.data(), end, parsed);
    if (read.ec != std::errc() || read.ptr != end) return false;
    number = parsed;
    return true;
}

// For texts that make no sense without one.
template <class Number>
Number NeedNumber(std::string_view text) {
    Number number{};
    if (!ParseNumber(text, number)) throw Error("\"" + std::string(text) + "\" is no number");
    return number;
}
