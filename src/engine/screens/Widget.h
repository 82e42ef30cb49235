// What a screen shows over the rectangle of an object: pictures and texts.
#pragma once

#include "engine/picture/Graphic.h"
#include "engine/picture/Way.h"

class ScreenPainter;

enum class Align { Left, Centre, Right };

class Widget : public Graphic {
  public:
    // Whether it catches fingers. What is closed to them lets them through to what lies behind.
    bool isTouchable = true;

    virtual void Paint(ScreenPainter& painter) const = 0;
    // Whether its rectangle hides all that lies behind it.
    virtual bool IsSolid() const { return false; }

    Way way;  // for the picture
};
