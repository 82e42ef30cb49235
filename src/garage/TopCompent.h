// Stamina, coins and diamonds at the top of a screen, each with the way to more of it. While there
// is no stamina left, it says when the next point comes. UI/Parts/TopBar is one.
#pragma once

#include "engine/Component.h"

class AudioClip;
class Text;

class TopCompent : public Component {
  public:
    void showTopData();
    void BtnDiamond();
    void BtnCoins();
    void BtnEnargy();

    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    Ref<Text> diamondTX, coinsTX, enargyTX;
    Ref<Object> enargyBtn;
    Ref<AudioClip> diamondAC, coinsAC;  // as more of them arrive

  private:
    // What the player has and what is written, which runs after it.
    struct Purse {
        int count = -1, shown = -1;
    };
    static void Change(const Ref<Text>& text, Purse& purse, int count, const Ref<AudioClip>& gain);
    static void CountOn(const Ref<Text>& text, Purse& purse);
    void ShowEnargyBtn();

    Purse diamonds, coins;
    int enargynum = -1;  // shown
    float updateCD = 1;
    double updateTm = 0;
    int changes = 0;  // of the player's items
};
