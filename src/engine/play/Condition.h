// What a script expects of the game: "Data.isGameWin", or "Data.curCarI >= 5", or "btnNext"; a call
// may stand on both sides, and behind the comparison also what was noted before.
#pragma once

#include "engine/play/ScriptWords.h"

class Condition {
  public:
    explicit Condition(const ScriptWords& words);
    // What is there now, for later conditions.
    static void Note(const std::string& name, const std::string& path);
    // ": a finger reaches btnBack, btnBuy", for messages about another button.
    static std::string ButtonsInReach();

    // Throws for something that the game does not have.
    bool Check();
    // As long as the game does not have it, the condition does not hold.
    bool CheckPatiently();
    std::string Failure(const std::string& limit = "") const;  // of the last check

  private:
    std::string path, test, wanted, found;
};
