// Steers the craft of the plane stage with a real finger. A bold pilot, who heeds nothing, only
// looks for targets. All others leave the way of whoever comes, and of the shots that they heed.
#pragma once

#include "engine/picture/Camera.h"
#include "testdrive/Attention.h"

class Pilot {
  public:
    static constexpr float reaction = 0.2f;  // seconds between two looks

    Pilot(float heeds, int seed) : isBold(heeds == 0), attention(heeds, seed) {}
    void Steer();  // in each frame

  private:
    Vector3 ChoosePlace(Vector3 own) const;
    float CostOf(Vector3 place) const;

    const bool isBold;
    Attention attention;
    bool isHeeding = false;
    double looksAt = 0;
    Vector3 wanted;
    Vector2 finger = Camera::screen * 0.5f;
};
