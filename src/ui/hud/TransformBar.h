// Shows how near the last driver is to its transformation.
#pragma once

#include "engine/Component.h"

class Image;
class Text;

class TransformBar : public Component {
  public:
    void SetTransformBar() { object.Hide(); }
    void OnShow() override;
    void OnFrame() override;

    Ref<Image> transformIMG;
    Ref<Text> transformNun;
    Ref<Object> transformAni;  // celebrates the full gauge, which then goes
    bool beAni = false;        // it is full

  private:
    float aniTM = 0;  // seconds of it
};
