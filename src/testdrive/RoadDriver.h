// Drives through a level with real keys, and sees no more than the picture shows.
#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "engine/Random.h"
#include "testdrive/Attention.h"
#include "testdrive/Signs.h"

class Player;

struct Habits {
    const char* name;
    float heeds;  // the share of what is announced
    bool usesSkill, callsHelpers;
};

class RoadDriver {
  public:
    static constexpr float reaction = 0.2f;  // seconds until it answers what it sees

    RoadDriver(const Habits& habits, int seed)
        : habits(habits), attention(habits.heeds, seed), chance(static_cast<uint64_t>(seed)) {}
    void Steer();  // in each frame

  private:
    std::optional<float> Refuge(const Player& hero);
    float WayToGo(const Player& hero);

    const Habits habits;
    Attention attention;
    Random chance;
    double turnsAt = 0;
    std::deque<std::vector<Stretch>> seen;
};
