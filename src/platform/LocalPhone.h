// Stands in for the phone's services of accounts, codes, mail, ranks and pages. What a phone's
// maker keeps on his servers it keeps in the player's own settings; the server's parameters come
// from the game's server when there is one, and from data/CFG/ServerParams.json otherwise.
#pragma once

#include <string>

class LocalPhone {
  public:
    // The store that the game came from; scripts may set another one before a restart.
    static inline std::string channelId = "0000001";
};
