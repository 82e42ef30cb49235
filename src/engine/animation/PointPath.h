// A way through points that is walked at an even pace: the paths of coins, jump pads and fighters
// that are flung away.
#pragma once

#include <vector>

#include "engine/Maths.h"

enum class PathType { Linear, CatmullRom };

class PointPath {
  public:
    PointPath() = default;
    PointPath(const std::vector<Vector3>& points, PathType type, bool isClosed);

    float Length() const { return samples.empty() ? 0 : samples.back().distance; }
    Vector3 At(float distance) const;
    // How many points lie behind it; the start is the first.
    int PointsBehind(float distance) const;

  private:
    struct Sample {
        Vector3 place;
        float distance;  // from the start
    };
    std::vector<Sample> samples;
    int samplesASegment = 1;
};
