/*
 * Offers a list of gifts that OnShow puts into slots, and pays it through Receive when the video
 * started by BtnOK reports back.
 */
#include "menus/PanelShowVideo.h"

#include "ads/ADManager.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "menus/PanelGetReward.h"
#include "platform/RewardEntry.h"
#include "ui/ItemSlot.h"

BIND(PanelShowVideo, PanelBase) {
    FIELDS(beCanShow, setTitleWatchTime, saveShowVideoDay, rewardList, gifts);
    CALL(OpenPanel);
    CALL(bePanelActive);
    CALL(BtnOK);
}

bool PanelShowVideo::OpenPanel() {
    constexpr int mostOffers = 3;
    if (!beCanShow || setTitleWatchTime >= mostOffers) return false;
    // The offer is counted and saved before it opens, so turning it down uses up one of the three
    // as well.
    ++setTitleWatchTime;
    GameDataSave::SaveKept();
    Open();
    return true;
}

void PanelShowVideo::OnShow() {
    FillRows(*gifts, rewardList.Count(), [this](Object& slot, int i) {
        slot.Get<ItemSlot>()->Show(rewardList[i].itemEnum, rewardList[i].itemNum);
    });
}

void PanelShowVideo::BtnOK() {
    const Ref<PanelShowVideo> panel = *this;
    // The text handed over repeats what Receive does, the gifts and the using up, so the two have
    // to be changed together.
    ADManager::instance->SetWatchVideo(
        ADSite::神秘视频推送界面,
        [panel] {
            if (panel) panel->Receive();
        },
        RewardEntry::WriteList(rewardList) + "," +
            RewardEntry{RewardEntry::usesUpVideoGift, 0, 1}.Write());
}

void PanelShowVideo::Receive() {
    for (const GameItemData& gift : rewardList)
        UDataSupport::Instance->AddItemCount(ItemID::GetItemID(gift.itemEnum), gift.itemNum);
    UseUp();
    BtnBack();
    PanelGetReward::OpenPanel(rewardList, false, "由于您观看了视频，获得了大量奖励！", true);
}
