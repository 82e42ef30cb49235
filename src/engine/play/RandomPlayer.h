// Plays as a small child does: taps and holds whatever it can reach, swipes, and presses the back
// key, at any pace. On each screen there has to be a way on for it, too.
#pragma once

#include <string>
#include <vector>

#include "engine/Random.h"
#include "engine/screens/Screens.h"

class RandomPlayer {
  public:
    // `patience`: frames in which something else has to come into reach. The game's chance decides
    // what this player does.
    explicit RandomPlayer(int patience);
    // What it does next, as the words of a script's step. Throws an Error when its patience is
    // over.
    std::vector<std::string> NextStep();

  private:
    using Buttons = std::vector<Screens::Button>;
    void LookForAWayOn(const Buttons& buttons);
    Vector2 AnyPoint(const Buttons& buttons);

    Random chance;
    int patience;
    std::string inReach;    // what answered to fingers the last time
    uint64_t isNewSince;    // frame
    bool isResting = true;  // after each step, for a moment
};
