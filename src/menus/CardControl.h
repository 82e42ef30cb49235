// The cards that the player may take along into a level: more coins, more time for the stars, more
// pieces. Choosing one costs nothing yet.
#pragma once

#include "core/ItemEnum.h"
#include "engine/Component.h"
#include "engine/List.h"

class Animator;
class Text;

class CardControl : public Component {
  public:
    void SetUseCard(int slot);
    void SpendCards();  // the chosen ones, for the level that begins
    void BtnPropDeris() { SetUseCard(0); }
    void BtnPropCoin() { SetUseCard(1); }
    void BtnPropTime() { SetUseCard(2); }

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    // By slot.
    List<ItemEnum> cardItems;
    List<Ref<Text>> cardNums;
    List<Ref<Object>> cardUses;
    // Says what a chosen card does.
    Ref<Object> useCardTip;
    Ref<Animator> useCardTipAni;
    Ref<Text> cardName, cardDetials;
    Ref<Object> cardParticle;  // flies over the cards
    float moveDis = 0, moveTm = 0;

    bool beUseCardCoin = false, beUseCardTime = false, beUseCardDeris = false;

  private:
    void UpdateCards();
    void ShowTip(ItemEnum item, const std::string& words);

    Vector3 initParticlePos;
    int changes = 0;  // of the player's items
};
