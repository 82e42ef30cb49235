/*
 * Parses text without throwing on broken JSON and looks values up leniently. The opt methods go
 * through Find, which gives null when the dict is no object or lacks the key. Pointers they return
 * point into the caller's dict, so they last only as long as that value does.
 */
#include "engine/JsonExtension.h"

#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "engine/Numbers.h"

namespace {
const nlohmann::json* Find(const nlohmann::json& dict, const std::string& key) {
    if (!dict.is_object()) return nullptr;
    const auto found = dict.find(key);
    return found == dict.end() ? nullptr : &*found;
}

// Copying and writing a value takes a call for each of its levels: too many would end the game.
constexpr int mostLevels = 32;

// Counts open brackets outside texts and stops at the 33rd level; 32 levels still pass. Whether
// brackets match is left to the parser.
bool IsTooDeep(const std::string& text) {
    int depth = 0;
    bool isText = false;
    for (size_t i = 0; i < text.size() && depth <= mostLevels; ++i) {
        const char each = text[i];
        if (each == '"')
            isText = !isText;
        else if (isText)
            i += each == '\\';
        else if (each == '[' || each == '{')
            ++depth;
        else if (each == ']' || each == '}')
            --depth;
    }
    return depth > mostLevels;
}

nlohmann::json ParseAny(const std::string& text) {
    // With `false`, broken text gives a discarded value instead of an exception. It is neither
    // object nor list, so Parse and ParseList turn it into null.
    if (!IsTooDeep(text)) return nlohmann::json::parse(text, nullptr, false);
    Log::Warning("a reply of more than " + std::to_string(mostLevels) + " levels is not read");
    return {};
}
}  // namespace

nlohmann::json JsonExtension::Parse(const std::string& text) {
    Json parsed = ParseAny(text);
    return parsed.is_object() ? parsed : Json();
}

nlohmann::json JsonExtension::ParseList(const std::string& text) {
    Json parsed = ParseAny(text);
    return parsed.is_array() ? parsed : Json();
}

int JsonExtension::optInt(const Json& dict, const std::string& key, int def) {
    const Json* const value = Find(dict, key);
    int number = def;
    if (value && !value->is_null()) ReadInt(TextOf(*value), number);
    return number;
}

std::string JsonExtension::optString(const Json& dict, const std::string& key,
                                     const std::string& def) {
    const Json* const value = Find(dict, key);
    // A null that is present gives the text "null", not the default, unlike in optInt.
    return value ? TextOf(*value) : def;
}

const nlohmann::json* JsonExtension::optJson(const Json& dict, const std::string& key) {
    const Json* const value = Find(dict, key);
    return value && value->is_object() ? value : nullptr;
}

const nlohmann::json* JsonExtension::optArray(const Json& dict, const std::string& key) {
    const Json* const value = Find(dict, key);
    return value && value->is_array() ? value : nullptr;
}

std::string JsonExtension::TextOf(const Json& value) {
    return value.is_string() ? value.get<std::string>() : Write(value);
}

bool JsonExtension::ReadInt(const std::string& text, int& number) {
    constexpr const char* blanks = " \t\r\n";
    std::string_view digits = text;
    // For nothing but blanks, the search gives npos and the minimum takes everything away; below,
    // npos + 1 is 0, which keeps the result empty.
    digits.remove_prefix(std::min(digits.find_first_not_of(blanks), digits.size()));
    digits = digits.substr(0, digits.find_last_not_of(blanks) + 1);
    // " +5 " becomes "5", but "+-5" keeps its plus so as not to pass for -5.
    if (digits.size() > 1 && digits[0] == '+' && digits[1] != '-') digits.remove_prefix(1);
    return ParseNumber(digits, number);
}

std::string JsonExtension::Write(const Json& value) {
    // Bytes that are not valid UTF-8 are replaced; by default, dump would throw on them.
    return value.dump(-1, ' ', false, Json::error_handler_t::replace);
}
