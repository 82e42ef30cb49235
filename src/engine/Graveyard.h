// Keeps the memory of destroyed things until the end of the frame: a method that destroyed its own
// object still runs to its end.
#pragma once

class Thing;

class Graveyard {
  public:
    static void Bury(Thing* thing);
    static void Clear();
};
