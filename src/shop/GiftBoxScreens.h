// Opens the offer screen behind a gift box.
#pragma once

enum class GiftBoxEnum;

class GiftBoxScreens {
  public:
    static void Open(GiftBoxEnum box);
};
