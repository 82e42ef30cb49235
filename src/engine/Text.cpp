/*
 * Reads a whole decimal int, refusing empty text, spaces, a leading plus, leftovers and overflow.
 */
#include "engine/Text.h"

#include <charconv>

bool ParseWhole(std::string_view text, int& number) {
    int parsed = 0;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), parsed);
    if (read.ec != std::errc() || read.ptr != text.data() + text.size()) return false;
    number = parsed;
    return true;
}
