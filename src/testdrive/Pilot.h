// Steers the craft of the plane stage with a real finger. A bold pilot only looks for targets, a
// careful one also leaves the way of what comes.
#pragma once

#include "engine/picture/Camera.h"

class Pilot {
  public:
    static constexpr float reaction = 0.2f;  // seconds between two looks

    explicit Pilot(bool isCareful) : isCareful(isCareful) {}
    void Steer();  // in each frame

  private:
    Vector3 ChoosePlace(Vector3 own) const;
    float CostOf(Vector3 place) const;

    const bool isCareful;
    double looksAt = 0;
    Vector3 wanted;
    Vector2 finger = Camera::screen * 0.5f;
};
