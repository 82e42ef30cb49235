// The light and air of the world. Each scene begins with these, unless it brings its own with a
// Daylight component; weather and triggers change them as time goes by.
#pragma once

#include "engine/Component.h"

struct Light {
    Vector3 sunFrom{0.55f, 0.85f, -0.45f};  // the way towards the sun
    Colour sun{0.56f, 0.49f, 0.36f};
    Colour above{0.62f, 0.72f, 0.88f};  // what falls on things from the sky
    Colour below{0.52f, 0.43f, 0.50f};  // and from the ground
    Colour ambient;                     // tints both
    Colour skyHigh{0.33f, 0.66f, 0.95f}, skyLow{0.80f, 0.92f, 0.98f};
    Colour skyTint;
    Colour fog{0.76f, 0.89f, 0.98f};
    float fogStart = 140;        // units from the eye
    float fogDistance = 380;     // from there on until two thirds are hidden
    float shadowDistance = 240;  // nothing beyond throws a shadow

    static Light now;
};

// The sun of a scene. Its light begins when it is shown.
class Daylight : public Component, public Light {
  public:
    void OnShow() override { now = *this; }
};
