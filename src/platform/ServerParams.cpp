/*
 * Looks values up by name and turns their texts into the type asked for, with the caller's default
 * for a missing name.
 */
#include "platform/ServerParams.h"

#include "engine/Numbers.h"

template <class Number>
Number ServerParams::Get(const std::string& key, Number def) const {
    const auto found = values.find(key);
    // The default is a copy, and stays as it was when the text is no number.
    if (found != values.end()) ParseNumber(found->second, def);
    return def;
}

bool ServerParams::GetB(const std::string& key, bool def) const {
    return Get(key, def ? 1 : 0) > 0;
}
int ServerParams::GetI(const std::string& key, int def) const {
    return Get(key, def);
}
float ServerParams::GetF(const std::string& key, float def) const {
    return Get(key, def);
}
std::string ServerParams::GetS(const std::string& key, const std::string& def) const {
    const auto found = values.find(key);
    return found == values.end() ? def : found->second;
}
