/*
 * Offers a set of rewards for watching a video. OpenPanel starts an entrance that brings the
 * rewards in one by one and then the buttons; once the video is watched, OnWatched closes the
 * screen, runs the caller's action and shows the rewards.
 */
#include "shop/PanelGiftYSQ.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "menus/PanelGetReward.h"
#include "shop/BtnYSQ.h"
#include "shop/HuntPrize.h"

BIND(PanelGiftYSQ, PanelBase) {
    FIELDS(btnBackTF, btnGet, itemsParentTF, itemsTF);
    CALL(bePanelActive);
    CALL(Show);
    fields.AddCall<&PanelGiftYSQ::BtnBuy>("BtnGet");
}

namespace {
List<GameItemData> Rewards() {
    return ADManager::instance->GetWatctVideoRewards(WatchVideoType::犀犀王的大红包);
}
}  // namespace

void PanelGiftYSQ::OpenPanel(Action successAction) {
    if (!ADManager::instance->CheckHasWatchVideo(WatchVideoType::犀犀王的大红包)) return;
    Open();
    self->successAction = std::move(successAction);
    self->Run(self->InitPanelAni());
}

Sequence PanelGiftYSQ::InitPanelAni() {
    // Keeps BtnBack from closing the screen until the entrance is over.
    canClick = false;
    for (const Ref<Object>& part : {itemsParentTF, btnBackTF, btnGet}) part->Hide();
    co_await RealSeconds(0.1);
    itemsParentTF->Show();
    const List<GameItemData> rewards = Rewards();
    float delay = 0;
    for (int i = 0; i < itemsTF.Count(); ++i) {
        // Places without a reward stay hidden, and rewards beyond the last place are not shown
        // here.
        itemsTF[i]->object.SetActive(i < rewards.Count());
        if (i >= rewards.Count()) continue;
        itemsTF[i]->Show(rewards[i]);
        Run(itemsTF[i]->Appear(delay));
        delay += 0.2f;
    }
    // With three rewards they start at 0, 0.2 and 0.4 seconds, and the buttons follow at 0.6.
    co_await RealSeconds(delay);
    btnBackTF->Show();
    btnGet->Show();
    canClick = true;
}

void PanelGiftYSQ::BtnBack() {
    if (canClick) object.Hide();
}

void PanelGiftYSQ::BtnBuy() {
    ADManager::instance->SetControlWatchVideo(
        WatchVideoType::犀犀王的大红包, ADSite::犀犀王的大红包, false, [this] { OnWatched(); },
        false);
}

void PanelGiftYSQ::OnWatched() {
    Data::self->SetSaveData();
    object.Hide();
    // Emptied before the call, so that an action which opens this screen again can leave a new one
    // here.
    if (const Action next = std::exchange(successAction, nullptr)) next();
    PanelGetReward::OpenPanel(Rewards(), false, "您观看了视频，获得大量奖励！", true);
    if (BtnYSQ::self) BtnYSQ::self->object.Hide();
}
