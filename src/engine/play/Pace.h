// Turns the time that went by into steps of the game, which are all of one length.
#pragma once

class Pace {
  public:
    // How many steps are due before the next picture. What a slow machine can't catch up with in
    // five steps is given up: the game runs slower then, and does not jump.
    int Take(double now);
    // How far the time has gone on from the last step to the next, from 0 to 1.
    float Share() const;

  private:
    double last = -1, left = 0;
};
