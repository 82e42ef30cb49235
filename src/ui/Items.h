// How screens show an item, by its number: name, picture, the frame of its quality, and how many.
#pragma once

#include <string>

#include "core/ItemID.h"

class Items {
  public:
    static std::string Name(int item);
    static std::string Picture(int item);
    static std::string Frame(int item);
    static std::string Name(ItemEnum item) { return Name(ItemID::GetItemID(item)); }
    static std::string Picture(ItemEnum item) { return Picture(ItemID::GetItemID(item)); }
    static std::string Frame(ItemEnum item) { return Frame(ItemID::GetItemID(item)); }

    static std::string Number(double number);                            // "386", "12,800", "0.1"
    static std::string Times(int count) { return "X" + Number(count); }  // "X386", "X1,500"
};
