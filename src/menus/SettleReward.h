// What a level has paid, as a result screen shows it: coins, pieces and diamonds. It also draws and
// grants the rewards of a won chapter.
#pragma once

#include "core/Prices.h"
#include "engine/Component.h"
#include "engine/List.h"

class ItemSlot;

class SettleReward : public Component {
  public:
    void GetRewardData();           // of the chapter that was just won
    void GetRewardDataOnEndLess();  // of a run, whose boxes have paid already
    float showDetials();            // one after the other; answers in how many seconds
    void SetRewardDouble();         // after a video
    void hideTransform();

    // More for VIPs, and with the card that was brought along.
    static int CoinsWithBonus(int coins, int percent);
    static int PercentOfVip();

    List<Ref<ItemSlot>> rewardItems;
    List<Ref<Object>> particles;  // one for each
    List<GameItemData> gameItems{GameItemData{}, GameItemData{}, GameItemData{}};

  private:
    void ShowNumbers() const;
    Sequence Appear(int slot, float delay);
};
