// Plays whole levels by real keys and fingers, on the road and above the clouds. It rests while a
// screen stands before the level, and between two levels. Play scripts know it by the names of its
// habits: "drive careful".
#pragma once

#include "testdrive/Pilot.h"
#include "testdrive/RoadDriver.h"

class LevelDriver {
  public:
    // The careless one drives and shoots and avoids nothing. The others use skill and helpers; the
    // careful one leaves all that is announced, the ordinary one half of it.
    static constexpr Habits careless{"careless", 0, false, false},
        ordinary{"ordinary", 0.5f, true, true}, careful{"careful", 1, true, true};

    LevelDriver(const Habits& habits, int seed);
    void Steer();  // in each frame

  private:
    RoadDriver driver;
    Pilot pilot;
    bool isResting = true;
};
