// Plays as a small child does: taps and holds whatever it can reach, swipes, and presses the back
// key, at any pace. On each screen there has to be a way on for it, too.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Random.h"
#include "engine/screens/Screens.h"

class RandomPlayer {
  public:
    // `patience`: frames in which it has to get on. The game's chance decides what this player
    // does.
    explicit RandomPlayer(int patience);
    // The game says how far somebody has come who steers, on a road where nothing new comes into
    // reach. Returns true, so that a static constant can hold it.
    static bool AskForWay(std::function<std::string()> describe);
    // What it does next, as the words of a script's step. Throws an Error when its patience is
    // over.
    std::vector<std::string> NextStep();

  private:
    using Buttons = std::vector<Screens::Button>;
    void LookForAWayOn(const Buttons& buttons);
    Vector2 AnyPoint(const Buttons& buttons);

    Random chance;
    int patience;
    std::string situation;  // what answered to fingers the last time, and the way
    uint64_t isNewSince;    // frame
    bool isResting = true;  // after each step, for a moment
};
