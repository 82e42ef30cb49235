// Methods that components call by name after some game time, once or over and over: a bomb that
// bursts, a door that closes again.
#pragma once

#include <string>

class Component;

class DelayedCalls {
  public:
    // Comes once when `every` is 0. Throws for a method that the class does not bind.
    static void Add(Component& owner, const std::string& method, float after, float every);
    static void Cancel(Component& owner, const std::string& method);  // all of them without a name

    static void Step();  // makes those that are due; called by World
};
