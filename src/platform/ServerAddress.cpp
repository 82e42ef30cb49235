/*
 * Builds addresses on the game's server from the settings, and gives an empty one without consent
 * or setting; Browse opens such an address with escaped values behind it.
 */
#include "platform/ServerAddress.h"

#include <SDL.h>

#include "engine/Settings.h"
#include "platform/Consent.h"

namespace {
std::string Escape(const std::string& text) {
    std::string escaped;
    // Unsigned, as isalnum must not get a negative value. "a b" becomes "a%20b", and each byte of
    // a UTF-8 letter beyond ASCII gets its own code.
    for (const unsigned char each : text) {
        char code[4];
        std::snprintf(code, sizeof code, "%%%02X", each);
        escaped += std::isalnum(each) ? std::string(1, static_cast<char>(each)) : code;
    }
    return escaped;
}
}  // namespace

bool ServerAddress::IsSet() {
    return !Settings::GetText("serverAddress").empty();
}

std::string ServerAddress::Of(const std::string& path, int server) {
    if (!Consent::IsGiven()) return "";
    const std::string address =
        Settings::GetText("serverAddress" + (server == 0 ? "" : "_" + std::to_string(server)));
    if (address.empty()) return "";
    return address + (path.starts_with('/') ? "" : "/") + path;
}

void ServerAddress::Browse(const std::string& path,
                           const std::vector<std::pair<std::string, std::string>>& values) {
    std::string address = Of(path);
    if (address.empty()) return;
    // The first value follows '?', later ones '&': "?a=1&b=2".
    char before = '?';
    for (const auto& [name, value] : values)
        address += std::exchange(before, '&') + name + "=" + Escape(value);
    SDL_OpenURL(address.c_str());
}
