// Where the game's own server is: the setting "serverAddress", as "http://host:port". Without it
// there is none, and nobody waits for one. Further servers are "serverAddress_1" and so on. Before
// the player has agreed to the privacy notice there is none either: whoever asks here sends
// nothing.
#pragma once

#include <string>
#include <utility>
#include <vector>

class ServerAddress {
  public:
    static bool IsSet();  // there is a server, whether it may be asked yet or not
    // Of a page, such as "/game/addInitLog"; empty without a server or consent.
    static std::string Of(const std::string& path, int server = 0);
    // Opens the page in the computer's browser, with these values behind it.
    static void Browse(const std::string& path,
                       const std::vector<std::pair<std::string, std::string>>& values);
};
