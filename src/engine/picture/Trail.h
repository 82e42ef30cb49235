// A band that something draws behind itself: a sword, a missile, a racing wheel. It begins anew
// each time it is shown, so that what comes out of a pool drags no old one along.
#pragma once

#include "engine/List.h"
#include "engine/picture/Drawn.h"

class Trail : public Drawn {
  public:
    float time = 0.4f;  // seconds until its end has come
    float startWidth = 2, endWidth = 0;
    float glow = 0.5f;
    int order = 0;

    void OnShow() override;
    void OnLateFrame() override;

    void Clear() { points.clear(); }

    void AddTo(Batch& batch) const override;

  private:
    struct Point {
        Vector3 at;
        float age;
    };
    std::vector<Point> points;  // the oldest first
};
