// Lets the pattern of a shape flow, such as the water of a river.
#pragma once

#include "engine/Component.h"

class Shape;

class ChangeMaterialOffest : public Component {
  public:
    void setMove(float moveX, float moveY) { speed = {moveX, moveY}; }
    void SetDoubleSpeed(float speedAdd);  // times the usual speed, reached within two seconds

    void OnCreate() override;
    void OnShow() override;
    void OnFrame() override;

    float x = 0, y = 0;  // patterns a second
    bool isIgnoreTimeScale = false;
    Vector2 V2;  // how far it has flowed, below one pattern

  private:
    Ref<Shape> thisRenderer;
    Vector2 speed, target, change;
    float endChangeTm = 0;
    bool isChangeSpeed = false;
};
