// How finely the world is drawn where no graphics card helps: as finely as leaves time for the
// game's steps. Screens stay sharp.
#pragma once

class WorldDetail {
  public:
    // After each picture, with the seconds that it and its steps took. Answers the share of the
    // world's full width and height for the next one.
    float After(double seconds);

  private:
    int coarser = 0;      // how many steps below the finest
    int slowInARow = 0;   // pictures
    double quickFor = 0;  // seconds
};
