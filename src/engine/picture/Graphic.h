// Whatever has a colour in the picture: shapes, and the pictures and texts of screens. Tweens and
// clips fade it without knowing which it is.
#pragma once

#include "engine/Component.h"

class Graphic : public Component {
  public:
    Colour colour;
};
