// Where the game's own server is: the setting "serverAddress", as "http://host:port". Without it
// there is none, and nobody waits for one.
#pragma once

#include <string>

class ServerAddress {
  public:
    // Of a page, such as "/game/addInitLog"; empty without a server.
    static std::string Of(const std::string& path);
};
