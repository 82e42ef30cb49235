// Chance in the game, from one source that scripts and tests seed. What only decorates (particles,
// sounds) draws from a source of its own, so that the look never changes the game.
#pragma once

#include <cstdint>

#include "engine/Maths.h"

class Random {
  public:
    explicit Random(uint64_t seed) { Seed(seed); }
    void Seed(uint64_t seed);

    int Below(int low, int high);          // from low to high - 1; low when there is none between
    float Between(float low, float high);  // both ends possible
    float Fraction() { return Between(0, 1); }
    Vector3 InsideSphere();  // of radius 1

    static Random game, effects;

  private:
    uint64_t Next();
    uint64_t state[4];
};
