// Stands for the phone's store, where there is none: names an item and its price, and lets the
// player decide. No money is spent.
#pragma once

#include "platform/PhoneScreen.h"

class Image;
class Text;

class PurchaseSheet : public PhoneScreen {
  public:
    struct Offer {
        int itemId = 0;
        std::string name, description;
        float money = 0;
    };
    // False when another screen of the phone is open.
    static bool Ask(const Offer& offer, std::function<void()> bought, std::function<void()> closed);
    void BtnBuy();
    void BtnLater() { Close(closed); }

    Ref<Image> picture;
    Ref<Text> itemName, description, price;

  private:
    void OnBackKey() override { BtnLater(); }
    std::function<void()> bought, closed;
};
