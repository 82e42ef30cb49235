#include "core/Texts.h"

List<std::string> Split(const std::string& text, char at) {
    List<std::string> parts;
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(at, start), text.size());
        parts.Add(text.substr(start, end - start));
        start = end + 1;
    }
    return parts;
}

std::string TwoDigits(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}
