/*
 * Makes random numbers from two separate generators, so draws for one never shift the sequence of
 * the other. Both start from fixed seeds and repeat the same sequence in each run until Seed is
 * called.
 */
#include "engine/Random.h"

#include <bit>

Random Random::game{1}, Random::effects{2};

void Random::Seed(uint64_t seed) {
    // Splitmix fills the state, so that seeds which lie close together give unlike numbers.
    for (uint64_t& part : state) {
        seed += 0x9e3779b97f4a7c15;
        uint64_t mixed = seed;
        mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
        mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
        part = mixed ^ (mixed >> 31);
    }
}

// xoshiro256**
uint64_t Random::Next() {
    const uint64_t result = std::rotl(state[1] * 5, 7) * 9;
    const uint64_t shifted = state[1] << 17;
    state[2] ^= state[0];
    state[3] ^= state[1];
    state[1] ^= state[2];
    state[0] ^= state[3];
    state[2] ^= shifted;
    state[3] = std::rotl(state[3], 45);
    return result;
}

int Random::Below(int low, int high) {
    if (high <= low) return low;
    // Counted in 64 bits, since high - low can overflow an int. Below(3, 6) has a range of 3 and
    // gives 3, 4 or 5.
    const auto range = static_cast<uint64_t>(static_cast<int64_t>(high) - low);
    return static_cast<int>(low + static_cast<int64_t>(Next() % range));
}

float Random::Between(float low, float high) {
    // The top 24 bits fit a float exactly, and dividing by their largest value lets both ends
    // occur.
    constexpr uint64_t most = (1 << 24) - 1;
    return low + (high - low) * (static_cast<float>(Next() >> 40) / static_cast<float>(most));
}

Vector3 Random::InsideSphere() {
    while (true) {
        const Vector3 point{Between(-1, 1), Between(-1, 1), Between(-1, 1)};
        if (point.LengthSquared() <= 1) return point;
    }
}
