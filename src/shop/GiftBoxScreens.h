// Opens the offer screen behind a gift box. There are no such screens yet, so nothing opens.
#pragma once

enum class GiftBoxEnum;

class GiftBoxScreens {
  public:
    static void Open(GiftBoxEnum box);
};
