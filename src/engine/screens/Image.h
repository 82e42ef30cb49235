// A picture on a screen, drawn over the rectangle of its object.
#pragma once

#include "engine/picture/Graphic.h"

class Image : public Graphic {
  public:
    std::string picture;   // by name
    float fillAmount = 1;  // the share that is drawn
};
