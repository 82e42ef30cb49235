// Opens the offer screen behind a gift box. The others have none yet.
#pragma once

enum class GiftBoxEnum;

class GiftBoxScreens {
  public:
    static void Open(GiftBoxEnum box);
};
