// The offer in a prompt that sells just what is missing: tickets, fragments or badges, for coins or
// diamonds. Who is short of those, too, buys a pack of them first.
#pragma once

#include <functional>

#include "core/Prices.h"
#include "engine/Component.h"

class Image;
class ShowCostBtn;
class Text;
struct UPayItem;

class MissingPieces : public Component {
  public:
    // The whole number that is needed; the action runs when the missing ones have come.
    void Offer(int buyItemId, int buyNum, std::function<void()> successAction);
    void BtnBuy();

    Ref<Text> tip_Need, tip_Need2;
    Ref<Image> buyItemImg;
    Ref<Text> buyNum;
    Ref<ShowCostBtn> btnBuy;

  private:
    void ShowDetials();
    std::string Words() const;
    const UPayItem* PackNeeded() const;  // of a currency that does not suffice; null: none
    void BuyPack();
    void OfferCurrency();
    bool Buy();
    void Close();

    CostDatas price;
    std::function<void()> successAction;
};
