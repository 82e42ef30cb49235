/*
 * Fills three slots, for coins, pieces and diamonds, and shows those that hold more than zero. For
 * a won chapter the amounts are worked out and credited to the item store; for an endless run they
 * are only copied. One of these two has to run before showDetials or SetRewardDouble, because both
 * work from what the slots hold.
 */
#include "menus/SettleReward.h"

#include "core/Data.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "menus/PanelVip.h"
#include "ui/ItemSlot.h"
#include "ui/Items.h"
#include "world/ChapterMgr.h"

BIND(SettleReward, Component) {
    FIELDS(rewardItems, particles);
}

int SettleReward::PercentOfVip() {
    return (PanelVip::beBuyVip1 ? 5 : 0) + (PanelVip::beBuyVip2 ? 10 : 0);
}

int SettleReward::CoinsWithBonus(int coins, int percent) {
    // Multiplying before dividing loses only the last fraction: 130 coins at 15 percent give 130 +
    // 1950 / 100 = 149.
    return coins + coins * percent / 100;
}

void SettleReward::GetRewardData() {
    const Data& data = *Data::self;
    ChapterMgr& chapters = *ChapterMgr::self;
    const int chapter = data.selectChapterI;
    // The shares are added, not compounded: both VIP kinds and the card make 5 + 10 + 50 = 65
    // percent, so 200 coins become 330.
    const int percent = PercentOfVip() + (data.beUsePropCoinAdd ? 50 : 0);
    gameItems[0] = {ItemEnum::Coin,
                    CoinsWithBonus(chapters.getChapterRewardCoins(chapter), percent)};
    gameItems[1] = chapters.getChapterRewardDebris(chapter);
    chapters.SetPiecePaid(chapter);
    // This has to happen before the loop below, which credits whatever the slots hold.
    if (data.beUsePropDerisAdd) gameItems[1].itemNum *= 2;
    gameItems[2] = {ItemEnum::Diamond, chapters.getChapterRewardDiamond(chapter)};
    for (const GameItemData& reward : gameItems)
        if (reward.itemNum > 0)
            UDataSupport::Instance->AddItemCount(ItemID::GetItemID(reward.itemEnum),
                                                 reward.itemNum);
    ShowNumbers();
}

void SettleReward::GetRewardDataOnEndLess() {
    for (int slot = 0; slot < gameItems.Count(); ++slot)
        gameItems[slot].itemNum = Data::self->endLessRewardItemData[slot];
    ShowNumbers();
}

void SettleReward::ShowNumbers() const {
    for (int slot = 0; slot < rewardItems.Count(); ++slot) {
        const GameItemData& reward = gameItems[slot];
        if (reward.itemNum <= 0) continue;
        // A run's total has the picture of its slot: it counts pieces of all kinds.
        if (reward.itemEnum == ItemEnum::NONE)
            rewardItems[slot]->count->text = Items::Times(reward.itemNum);
        else
            rewardItems[slot]->Show(reward.itemEnum, reward.itemNum);
    }
}

void SettleReward::SetRewardDouble() {
    for (GameItemData& reward : gameItems) {
        if (reward.itemNum <= 0) continue;
        // Credited before the slot is doubled: 40 coins already paid get 40 more, and the slot
        // then shows 80. The other way round 80 would be added.
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(reward.itemEnum), reward.itemNum);
        reward.itemNum *= 2;
    }
    ShowNumbers();
}

void SettleReward::hideTransform() {
    for (const Ref<ItemSlot>& slot : rewardItems) slot->object.Hide();
    for (const Ref<Object>& particle : particles) particle->Hide();
}

float SettleReward::showDetials() {
    hideTransform();
    float delay = 0;
    for (int slot = 0; slot < rewardItems.Count(); ++slot) {
        if (gameItems[slot].itemNum <= 0) continue;
        rewardItems[slot]->object.SetLocalScale(Vector3::one * 0.01f);
        rewardItems[slot]->object.Show();
        Run(Appear(slot, delay));
        // Three filled slots start at 0, 0.15 and 0.3 seconds, and 0.45 is returned. An empty slot
        // takes no time.
        delay += 0.15f;
    }
    return delay;
}

Sequence SettleReward::Appear(int slot, float delay) {
    co_await RealSeconds(delay);
    particles[slot]->Show();
    struct Step {
        float scale, seconds;
    };
    // The item swells past its full size, dips below it and settles at 1. Each wait matches its
    // tween, so the next one takes over where the last ended.
    for (const Step& step : {Step{1.2f, 0.2f}, Step{0.9f, 0.1f}, Step{1, 0.05f}}) {
        Tween::ScaleTo(rewardItems[slot]->object, step.scale, step.seconds).RealTime();
        co_await RealSeconds(step.seconds);
    }
}
