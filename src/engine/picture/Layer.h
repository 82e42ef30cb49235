// A part of the picture that is drawn after the world, in the order of a whole number: each canvas
// of the screens is one. Shapes, particles and trails below its object are drawn with it instead of
// with the world, so that 3D figures stand between the panels of a screen.
#pragma once

#include <vector>

#include "engine/Component.h"

class Layer : public Component {
  public:
    Layer();
    ~Layer() override;

    int order = 0;
    // Called once a picture, in order, with the context current.
    virtual void Draw() = 0;

    static std::vector<Layer*> InOrder();  // the shown ones
};
