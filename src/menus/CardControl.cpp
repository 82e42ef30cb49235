/*
 * Lets the player mark cards for a level and spends them when it begins. SetUseCard flips a
 * choice, or opens the item's own panel when none is left, and ShowTip explains a card just
 * chosen. The choices live in this component until SpendCards turns them into flags in Data. While
 * shown, it listens for item changes to keep the counts right.
 */
#include "menus/CardControl.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "shop/PanelBackPacketTips.h"
#include "shop/Till.h"
#include "ui/Items.h"
#include "ui/PlaysOnce.h"

BIND(CardControl, Component) {
    FIELDS(cardItems, cardNums, cardUses, useCardTip, useCardTipAni, cardName, cardDetials);
    FIELDS(cardParticle, moveDis, moveTm, beUseCardCoin, beUseCardTime, beUseCardDeris);
    CALL(BtnPropDeris);
    CALL(BtnPropCoin);
    CALL(BtnPropTime);
}

namespace {
// Ties an item to the choice kept here, the flag a level reads from Data, and the words of the
// tip. Both flags are member pointers, so one loop serves all the cards.
struct Card {
    ItemEnum item;
    bool CardControl::*isChosen;
    bool Data::*isUsed;
    const char* words;
};
constexpr Card cards[] = {
    {ItemEnum::Prop2_Card_CoinAdd, &CardControl::beUseCardCoin, &Data::beUsePropCoinAdd,
     "金币获得增加50%"},
    {ItemEnum::Prop4_Card_DebrisAdd, &CardControl::beUseCardDeris, &Data::beUsePropDerisAdd,
     "关卡徽章和碎片掉落加倍"},
    {ItemEnum::Prop3_Card_TimeAdd, &CardControl::beUseCardTime, &Data::beUsePropTimeAdd,
     "过关结算时间加30秒"},
};

int Count(ItemEnum item) {
    return UDataSupport::Instance->GetItemCount(static_cast<int>(item));
}
}  // namespace

void CardControl::OnCreate() {
    // Taken before a flight has moved the particle, as each flight starts from here.
    initParticlePos = cardParticle->LocalPosition();
}

void CardControl::OnShow() {
    // A choice does not outlive the screen: showing it again starts with nothing marked.
    for (const Card& card : cards) this->*card.isChosen = false;
    for (const Ref<Object>& mark : cardUses) mark->Hide();
    useCardTip->Hide();
    cardParticle->Hide();
    UpdateCards();
    changes = Data::self->AddItemChangedHandler([this] { UpdateCards(); });
}

void CardControl::OnHide() {
    // Data may already be gone when the program closes.
    if (Data::self) Data::self->RemoveItemChangedHandler(changes);
}

void CardControl::UpdateCards() {
    for (int slot = 0; slot < cardItems.Count(); ++slot)
        cardNums[slot]->text = std::to_string(Count(cardItems[slot]));
}

void CardControl::OnFrame() {
    if (useCardTip->IsActiveSelf() && HasPlayed(useCardTipAni)) useCardTip->Hide();
}

// The slot indexes cardItems, cardNums and cardUses alike, so these lists must keep the same
// order. The row in cards is found by item, and its order there does not matter.
void CardControl::SetUseCard(int slot) {
    const ItemEnum item = cardItems[slot];
    if (Count(item) <= 0) return PanelBackPacketTips::OpenPanel(static_cast<int>(item));
    for (const Card& card : cards) {
        if (card.item != item) continue;
        bool& isChosen = this->*card.isChosen;
        isChosen = !isChosen;
        cardUses[slot]->SetActive(isChosen);
        if (isChosen) ShowTip(item, card.words);
    }
}

void CardControl::ShowTip(ItemEnum item, const std::string& words) {
    useCardTip->Hide();  // it begins anew
    useCardTip->Show();
    cardName->text = Items::Name(item);
    cardDetials->text = words;
    SoundEffectMgr::Play(&SoundEffectMgr::E_PropTip);
    // A second choice may come while the particle still flies; it is stopped and put back, so that
    // the new flight covers the whole way.
    Tween::StopAll(*cardParticle);
    cardParticle->SetLocalPosition(initParticlePos);
    cardParticle->Show();
    const Ref<Object> particle = cardParticle;
    Tween::LocalMoveXTo(cardParticle, initParticlePos.x + moveDis, moveTm)
        .RealTime()
        .OnDone([particle] { particle->Hide(); });
}

void CardControl::SpendCards() {
    for (const Card& card : cards) {
        bool& isUsed = (*Data::self).*card.isUsed;
        // Cleared for unchosen cards as well, or a card from the level before would go on working.
        // It turns true only when Till calls back.
        isUsed = false;
        if (this->*card.isChosen) Till::Spend({card.item, 1, card.item, 1}, [&] { isUsed = true; });
    }
}
