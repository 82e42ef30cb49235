// Stands in for the phone's store, which the game calls as the class "Store". It keeps its own book
// of what was paid, until the game says that the player has it or should get his money back.
#pragma once

class LocalStore {
  public:
    // For scripts: it takes payments, but the game hears nothing of them.
    static inline bool isSilent = false;
};
