// The program around the game: its window, its steady steps, and its first scene.
#pragma once

class Program {
  public:
    // Runs whenever the game starts, before all else; what it throws keeps it from starting.
    static void CheckFirst(void (*check)());
    // Plays until the player leaves; returns the program's exit status. While the game is open
    // elsewhere it only says so.
    static int Run();
    // Brings up the game's first scene. Throws an Error when it can't.
    static void Start();
    // Tells the game that it ends, and keeps what it wants to remember.
    static void End();
};
