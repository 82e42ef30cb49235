// Clouds that drift across the picture for ever, and pass by faster as the camera goes.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

struct CloudMoveClass {
    void Drift();  // one frame

    Ref<Object> cloudObj;
    float originalSpeed = 0, acceleration = 0;
    // Its way across the picture, whose width is 1; it comes back at the other end.
    float fromPosInScreen = 0, toPosInScreen = 1;
    float direction = 1;  // 1: to the right; -1: to the left
    float curSpeed = 0;
};

class Cloud : public Component {
  public:
    void OnFrame() override;

    List<CloudMoveClass> cloudData;
};
