// A look that many shapes share by name, such as the grass of all levels: a change shows on each of
// them at once.
#pragma once

#include "engine/Resources.h"

class Material : public Resource {
  public:
    Colour colour;   // tints the shapes' own
    Vector2 offset;  // moves their pattern
    float glow = 0;  // 1: as bright in the shade as in the sun
    float snow = 0;  // how much of it is covered, from 0 to 1
};
