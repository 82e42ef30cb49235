// A place on the road from which the pet takes off into the plane stage, once, when the hero comes.
#pragma once

#include "engine/Component.h"

class StartFly : public Component {
  public:
    void OnTriggerEnter(Object& other) override;
};

// Lets all that hangs below it pass by backwards, and come again from the front.
class PassingScenery : public Component {
  public:
    void OnFrame() override;

    float speed = 10;
    float length = 200;  // after which it begins again
};
