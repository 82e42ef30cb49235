// Collision layers by name. Data may add its own; masks are 1 shifted by the number.
#pragma once

#include <string>

class Layers {
  public:
    static int Number(const std::string& name);  // a new name gets the next free number
    static std::string Name(int number);         // "" for a number that is not taken
    static int Mask(const std::string& name) { return 1 << Number(name); }
};
