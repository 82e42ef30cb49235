// Fades everything below its object together, or closes all of it to fingers.
#pragma once

#include "engine/Component.h"

class Group : public Component {
  public:
    void FadeIn(float seconds);  // also in a paused game

    float alpha = 1;
    bool isTouchable = true;
};

// Shows what lies below its object only inside its own rectangle.
class Clip : public Component {};
