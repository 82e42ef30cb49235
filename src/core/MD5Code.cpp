#include "core/MD5Code.h"

namespace {
// Six bits become one character from here on; saved games can only be read with the same offset.
constexpr int offset = 48;

// Takes the bits of the source in groups of one size and gives them out in groups of another. What
// is left over at the end is given out too when it is wanted.
std::string Regroup(const std::string& source, int sizeIn, int sizeOut, int subtract, int add,
                    bool keepRest) {
    std::string result;
    unsigned bits = 0;
    int count = 0;
    for (const char each : source) {
        const unsigned group = static_cast<unsigned char>(each) - static_cast<unsigned>(subtract);
        bits = bits << sizeIn | (group & ((1u << sizeIn) - 1));
        for (count += sizeIn; count >= sizeOut; count -= sizeOut)
            result += static_cast<char>((bits >> (count - sizeOut) & ((1u << sizeOut) - 1)) +
                                        static_cast<unsigned>(add));
    }
    if (keepRest && count > 0)
        result += static_cast<char>((bits << (sizeOut - count) & ((1u << sizeOut) - 1)) +
                                    static_cast<unsigned>(add));
    return result;
}
}  // namespace

std::string MD5Code::Encode(const std::string& source) {
    return Regroup(source, 8, 6, 0, offset, true);
}

std::string MD5Code::Decode(const std::string& source) {
    return Regroup(source, 6, 8, offset, 0, false);
}
