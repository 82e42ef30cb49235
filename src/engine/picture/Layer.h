// A part of the picture that is drawn after the world, in the order of a whole number: each canvas
// of the screens is one. Shapes, particles and trails below its object are drawn with it instead of
// with the world, so that 3D figures stand between the panels of a screen.
#pragma once

#include <functional>
#include <vector>

#include "engine/Component.h"

class Layer : public Component {
  public:
    Layer();
    ~Layer() override;

    int order = 0;
    // Clips and particles below its object go on in a paused game, as on a screen above it.
    bool isRealTime = false;
    // This frame's seconds for the clips and particles of an object.
    static float PassedFor(const Object& object);
    // Called for each picture before anything is drawn, from the topmost layer down to the first
    // that answers true: nothing behind it can be seen, neither other layers nor the world.
    virtual bool Prepare() { return false; }
    // Then called in order, with the context current.
    virtual void Draw() = 0;

    static std::vector<Layer*> InOrder();  // the shown ones
    static void DrawAll(const std::vector<Layer*>& inOrder);
    // What a hidden layer leaves is drawn after those of its order, until it answers false.
    static void LeaveBehind(int order, std::function<bool()> draw);
};
