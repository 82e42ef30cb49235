// As long as they live, what is drawn on the screen shows only inside this part of it, and costs
// nothing elsewhere.
#pragma once

#include "engine/screens/CanvasContent.h"

class Scissors {
  public:
    explicit Scissors(const Area& bounds);
    ~Scissors();
    Scissors(const Scissors&) = delete;
    Scissors& operator=(const Scissors&) = delete;

    bool LeaveNothing() const { return width <= 0 || height <= 0; }

  private:
    int width, height;  // pixels
};
