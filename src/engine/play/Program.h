// The program around the game: its window, its steady steps, and its first scene.
#pragma once

class Program {
  public:
    // Plays until the player leaves; returns the program's exit status.
    static int Run();
    // Brings up the game's first scene. Throws an Error when it can't.
    static void Start();
    // Tells the game that it ends, and keeps what it wants to remember.
    static void End();
};

// Turns the time that went by into steps of the game, which are all of one length.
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
