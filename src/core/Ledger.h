// What the player owns, and what the roster sells, by the names of the items: for scripts and for
// buttons in data files. Game code asks the item store and Data itself.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"

class Ledger : public Component {
  public:
    int Count(ItemEnum item);
    int Level(ItemEnum role);

    // At their prices; nothing happens when there is too little.
    void Unlock(ItemEnum role);
    void Raise(ItemEnum role);
    void RaiseToTop(ItemEnum role);
};
