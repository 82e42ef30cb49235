// The shop's pages. Each is drawn anew whenever it is shown.
#pragma once

#include "core/Prices.h"
#include "engine/Component.h"

class Image;
class ShowCostBtn;
class Text;

// So many coins or diamonds for diamonds, money or a video.
class CurrencyCard : public Component {
  public:
    void Show(const CostDatas& row);
    void BtnBuy();

    Ref<Text> buyNumTF;
    Ref<ShowCostBtn> showCost;

  private:
    void ShowVideo();

    CostDatas row;
};

class GoldScrollView : public Component {
  public:
    void showGoldBuyDatas();
    void OnShow() override { showGoldBuyDatas(); }
};

class DiamondScrollView : public Component {
  public:
    void showDiamondBuyDatas();
    void OnShow() override { showDiamondBuyDatas(); }
};

// A pack or a VIP tier.
class GiftCardItem : public Component {
  public:
    bool Show();  // false when the player has it
    void BtnBuy();

    ItemEnum _itemEnum{};
    Ref<Image> itemImgs;
    Ref<Text> itemName;
    Ref<ShowCostBtn> _showCost;
    Ref<Object> alreadyBuy;
};

class GiftScrollView : public Component {
  public:
    void ShowCards();  // those that the player has come last
    void OnShow() override { ShowCards(); }
};
