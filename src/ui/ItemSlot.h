// Shows an item in a slot: its picture in the frame of its quality, and how many. Parts/ItemSlot
// and all that derive from it have one.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"

class Image;
class Text;

class ItemSlot : public Component {
  public:
    void Show(int item, int number);
    void Show(ItemEnum item, int number) { Show(static_cast<int>(item), number); }
    void OnFirstFrame() override;

    Ref<Image> frame, icon;
    Ref<Text> count, itemName;  // may be missing
    bool isWon = false;         // "X3" instead of "3"
    // What it shows; a file may say what it begins with.
    ItemEnum item{};
    int number = 1;
};
