// Knows through which store the game was installed.
#pragma once

class TarvikManager {
  public:
    static TarvikManager& GetInstance();
    // Whether the store is one of those with rules of their own; never without a store.
    bool JudgeChannel() const { return false; }
};
