// What the player's progress is reckoned with: the roles, all prices, and the chapters. A game that
// had lost a part of them would take levels from him, or ask nothing for its wares, and save that;
// so it doesn't start before they are whole.
#pragma once

#include <string>
#include <vector>

class Books {
  public:
    static std::vector<std::string> Faults();  // each with its file; none when all is whole
    static void Check();                       // throws an Error that names them
};
