#include "platform/ServerAddress.h"

#include "engine/Settings.h"

std::string ServerAddress::Of(const std::string& path) {
    const std::string server = Settings::GetText("serverAddress");
    if (server.empty()) return "";
    return server + (path.starts_with('/') ? "" : "/") + path;
}
