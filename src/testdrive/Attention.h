// Whoever heeds only a share of the signs looks away for a moment now and then.
#pragma once

#include "engine/Clock.h"
#include "engine/Random.h"

class Attention {
  public:
    Attention(float share, int seed) : share(share), chance(static_cast<uint64_t>(seed)) {}

    bool IsThere() {  // to be asked in each frame
        if (Clock::time >= changesAt) {
            changesAt = Clock::time + moment;
            isThere = chance.Fraction() < share;
        }
        return isThere;
    }

  private:
    static constexpr float moment = 1.5f;  // seconds

    const float share;
    Random chance;
    double changesAt = 0;
    bool isThere = false;
};
