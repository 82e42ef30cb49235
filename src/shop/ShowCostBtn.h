// What a button costs: the price's picture and its number.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"

class Image;
class Text;

class ShowCostBtn : public Component {
  public:
    void SetShowCost(ItemEnum item, int count);

    Ref<Image> icon;
    Ref<Text> cost;
};
