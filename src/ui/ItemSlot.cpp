/*
 * Fills a slot's pictures and texts from what Items says about an item, on request or on the first
 * frame.
 */
#include "ui/ItemSlot.h"

#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "ui/Items.h"

BIND(ItemSlot, Component) {
    FIELDS(frame, icon, count, itemName, isWon, item, number);
}

void ItemSlot::Show(int shownItem, int shownNumber) {
    item = static_cast<ItemEnum>(shownItem);
    number = shownNumber;
    frame->picture = Items::Frame(shownItem);
    icon->picture = Items::Picture(shownItem);
    if (count) count->text = isWon ? Items::Times(shownNumber) : Items::Number(shownNumber);
    if (itemName) itemName->text = Items::Name(shownItem);
}

void ItemSlot::OnFirstFrame() {
    // With NONE the slot stays as it is; after an earlier Show this repeats it.
    if (item != ItemEnum::NONE) Show(item, number);
}
