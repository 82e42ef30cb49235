// What the player owns, and what the roster sells, by the names of the items: for scripts and for
// buttons in data files. Game code asks the item store and Data itself.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"
#include "engine/List.h"

class Ledger : public Component {
  public:
    int Count(ItemEnum item);
    int Level(ItemEnum role);

    // Presents, as gift codes bring them: `Coin 900`, or an item alone for one of it.
    void Give(const List<std::string>& itemAndCount);
    void OpenChapters(int count);  // up to this one; none is closed

    // At their prices; nothing happens when there is too little.
    void Unlock(ItemEnum role);
    void Raise(ItemEnum role);
    void RaiseToTop(ItemEnum role);
};
