// The offer screens behind the gift boxes.
#pragma once

enum class GiftBoxEnum;

class GiftBoxScreens {
  public:
    static void Open(GiftBoxEnum box);
};
