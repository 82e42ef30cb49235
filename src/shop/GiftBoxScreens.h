// Opens the offer screen behind a gift box. The packs have none yet.
#pragma once

enum class GiftBoxEnum;

class GiftBoxScreens {
  public:
    static void Open(GiftBoxEnum box);
};
