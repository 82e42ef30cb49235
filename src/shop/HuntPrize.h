// Something that was won pops up, with light behind it: out of a treasure chest, or out of the red
// packet.
#pragma once

#include "engine/Component.h"

class ItemSlot;
struct GameItemData;

class HuntPrize : public Component {
  public:
    void Show(const GameItemData& prize);  // not seen before it appears
    Sequence Appear(float delay);

    void OnCreate() override { restScale = object.LocalScale(); }

    Ref<ItemSlot> slot;
    Ref<Object> huode;  // the light
    // How large it gets before it rests, after it has been too large and too small.
    float lastSwing = 1;

  private:
    Vector3 restScale;
};
