/*
 * Draws and grants the prizes of a hunt, then plays the chest and lets them appear one by one.
 * OpenPanel sets the kind, getTreasureReward does the draw and starts ShowRewards, and BtnAgain
 * pays and runs the same draw again without leaving the panel. The kind and the number of prizes
 * are kept between hunts for that.
 */
#include "shop/PanelLuckyGet.h"

#include "core/Data.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "engine/screens/Text.h"
#include "shop/HuntPrize.h"
#include "shop/LuckyData.h"
#include "shop/PanelLucky.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"

BIND(PanelLuckyGet, PanelBase) {
    FIELDS(btnBackTF, btnAgainTF, againCostWord, limitNum, particle_reward, rewardItems, chests);
    CALL(bePanelActive);
    fields.AddCall<&PanelLuckyGet::BtnAgain>("BtnFindAgain");
}

void PanelLuckyGet::OpenPanel(int index) {
    Open();
    self->luckGetIndex = index;
    for (int kind = 0; kind < self->chests.Count(); ++kind)
        self->chests[kind]->SetActive(kind == index);
    const CostLuckyDatas& cost = LuckyData::self->costLuckyDatas[index];
    self->againCostWord->text = std::to_string(cost.costNums) + Items::Name(cost.itemEnum);
}

void PanelLuckyGet::getTreasureReward(int getNum) {
    PanelLucky::luckLimitNum[luckGetIndex].ShowOn(limitNum);
    luckGetNums = getNum;
    // The prizes are in the item store before the chest moves, so the animation only shows what
    // the player already has.
    const List<GameItemData> prizes = LuckyData::self->Draw(getNum, rewardItems.Count());
    {
        const Settings::Group together;
        for (const GameItemData& prize : prizes)
            UDataSupport::Instance->AddItemCount(ItemID::GetItemID(prize.itemEnum), prize.itemNum);
    }
    // Slots left over from a bigger hunt are hidden: with getNum 1 only slot 0 stays.
    for (int i = 0; i < rewardItems.Count(); ++i) {
        if (i < getNum)
            rewardItems[i]->Show(prizes[i]);
        else
            rewardItems[i]->object.Hide();
    }
    Run(ShowRewards());
    Data::self->ShowUpdateUI();
}

Sequence PanelLuckyGet::ShowRewards() {
    canClick = false;
    btnBackTF->Hide();
    btnAgainTF->Hide();
    particle_reward->Hide();
    // Shown anew, the chest strains and opens once more.
    chests[luckGetIndex]->Hide();
    chests[luckGetIndex]->Show();
    constexpr float untilOpen = 0.45f, pause = 0.3f;
    co_await RealSeconds(untilOpen);
    particle_reward->Show();
    // All but the last run side by side; three prizes are given 0, 0.3 and 0.6. Only the last is
    // awaited, and the buttons come back after it. There must be at least one prize, as the last
    // index is luckGetNums - 1.
    for (int i = 0; i < luckGetNums - 1; ++i)
        Run(rewardItems[i]->Appear(pause * static_cast<float>(i)));
    co_await rewardItems[luckGetNums - 1]->Appear(pause * static_cast<float>(luckGetNums - 1));
    canClick = true;
    btnBackTF->Show();
    co_await RealSeconds(0.2);
    btnAgainTF->Show();
}

void PanelLuckyGet::BtnBack() {
    if (canClick) object.Hide();
}

void PanelLuckyGet::BtnAgain() {
    const DailyLimit& limit = PanelLucky::luckLimitNum[luckGetIndex];
    if (limit.IsReached()) return PanelShowTips::Refuse(limit.Words());
    // The count is raised before the draw, which shows it. The number of prizes is that of the
    // hunt before.
    PanelLucky::Pay(luckGetIndex, [this] {
        PanelLucky::self->AddLuckLimitNum(luckGetIndex);
        getTreasureReward(luckGetNums);
    });
}
