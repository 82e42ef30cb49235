/*
 * Each call that adds text ends in Cut, so the limit holds after every change. It counts letters
 * of UTF-8, not bytes, and the text may thus take more bytes than capacity.
 */
#include "framework/UStringBuilder.h"

#include <charconv>

void UStringBuilder::Append(const std::string& value) {
    builder += value;
    Cut();
}

void UStringBuilder::Append(int value) {
    std::array<char, 11> parser;  // a sign and ten digits
    parser[0] = '-';
    const bool isNegative = value < 0;
    // Unsigned, since the lowest number has no positive one.
    const auto magnitude = static_cast<uint32_t>(value);
    // For -42 the digits of 42 go behind the sign, which makes 3 characters. Taking from 0 wraps,
    // so even -2147483648 gives 2147483648.
    const int count =
        isNegative + ToCharArray(isNegative ? 0 - magnitude : magnitude, parser.data(), isNegative);
    builder.append(parser.data(), static_cast<size_t>(count));
    Cut();
}

int UStringBuilder::ToCharArray(uint32_t value, char* buffer, int bufferIndex) {
    constexpr int mostDigits = 10;
    char* const start = buffer + bufferIndex;
    return static_cast<int>(std::to_chars(start, start + mostDigits, value).ptr - start);
}

// Cutting happens at the end, so new text in front pushes out the tail.
void UStringBuilder::AppendToStart(const std::string& value) {
    builder.insert(0, value);
    Cut();
}

void UStringBuilder::AppendFormat(const std::string& value, const List<std::string>& args) {
    Append(Format(value, args));
}

std::string UStringBuilder::ToString() const {
    return Trimmed(builder);
}

// Bytes of the form 10xxxxxx continue a letter and are not counted. With a capacity of 2, "aéb" is
// cut at byte 3, which leaves "é" whole.
void UStringBuilder::Cut() {
    size_t letters = 0;
    for (size_t i = 0; i < builder.size(); ++i) {
        const bool isWithinLetter = (static_cast<unsigned char>(builder[i]) & 0xC0) == 0x80;
        if (isWithinLetter || ++letters <= capacity) continue;
        builder.resize(i);
        return;
    }
}
