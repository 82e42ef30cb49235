/*
 * Cuts, trims and builds plain texts, with dates padded to two digits and templates with numbered
 * places.
 */
#include "core/Texts.h"

List<std::string> Split(const std::string& text, char at) {
    List<std::string> parts;
    // The bound includes the size, so that "a," still yields an empty last part. When no separator
    // is left, end becomes the size and start then passes it, which ends the loop.
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find(at, start), text.size());
        parts.Add(text.substr(start, end - start));
        start = end + 1;
    }
    return parts;
}

std::string Trimmed(const std::string& text) {
    constexpr const char* white = " \t\r\n";
    const size_t start = text.find_first_not_of(white);
    if (start == std::string::npos) return "";
    return text.substr(start, text.find_last_not_of(white) + 1 - start);
}

std::string LowerCase(std::string text) {
    for (char& each : text)
        if (each >= 'A' && each <= 'Z') each = static_cast<char>(each - 'A' + 'a');
    return text;
}

std::string TwoDigits(int number) {
    return (number < 10 ? "0" : "") + std::to_string(number);
}

std::string WriteDay(const DateTime& day) {
    return std::to_string(day.year) + "-" + TwoDigits(day.month) + "-" + TwoDigits(day.day);
}
std::string WriteTime(const DateTime& time) {
    return WriteDay(time) + " " + TwoDigits(time.hour) + ":" + TwoDigits(time.minute) + ":" +
           TwoDigits(time.second);
}

std::string Format(const std::string& text, const List<std::string>& parts) {
    std::string result;
    for (size_t i = 0; i < text.size(); ++i) {
        // In "{1}" the middle character gives place 1. A place without a part, such as "{5}" with
        // two parts, is copied as it stands, and braces inside an inserted part are not replaced.
        const int place =
            i + 2 < text.size() && text[i] == '{' && text[i + 2] == '}' ? text[i + 1] - '0' : -1;
        if (place < 0 || place >= parts.Count()) {
            result += text[i];
            continue;
        }
        result += parts[place];
        i += 2;
    }
    return result;
}
