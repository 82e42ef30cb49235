/*
 * Shows how many videos are still missing for a free hunt and counts each one watched. OpenPanel
 * stores the kind and Fill draws it; BtnVideo leads to CountVideo, which either closes the panel
 * or draws it again. BtnGet goes back to PanelLucky for a paid hunt. The free labels of PanelLucky
 * are refreshed on each count and on closing.
 */
#include "shop/PanelLuckyVideo.h"

#include "ads/ADManager.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "platform/RewardEntry.h"
#include "shop/FreeHunts.h"
#include "shop/LuckyData.h"
#include "shop/PanelLucky.h"
#include "ui/float/PanelShowTips.h"

BIND(PanelLuckyVideo, PanelBase) {
    FIELDS(imageSchedule, textNextHint, textSchedule);
    FIELDS(panelNormalTreasure, panelSpecialTreasure, btnNormalTreasure, btnSpecialTreasure);
    CALL(bePanelActive);
    fields.AddCall<&PanelLuckyVideo::BtnVideo>("BtnVdieo");
    CALL(BtnGet);
}

void PanelLuckyVideo::OpenPanel(int luckyIndex) {
    Open();
    self->_luckyIndex = luckyIndex;
    self->Fill();
}

void PanelLuckyVideo::Fill() {
    const bool isNormal = _luckyIndex == LuckyData::normal;
    panelNormalTreasure->SetActive(isNormal);
    btnNormalTreasure->SetActive(isNormal);
    panelSpecialTreasure->SetActive(!isNormal);
    btnSpecialTreasure->SetActive(!isNormal);
    // The normal hunt shows no progress, so the texts and the bar below are left alone.
    if (isNormal) return;
    const int watched = FreeHunts::VideosWatched(_luckyIndex),
              needed = FreeHunts::VideosNeeded(_luckyIndex);
    // With 1 of 3 watched, the hint says 2 more, the text reads 1/3 and the bar is filled to a
    // third.
    textNextHint->text =
        "再观看" + std::to_string(needed - watched) + "次可以免费获得神秘夺宝机会！";
    textSchedule->text = std::to_string(watched) + "/" + std::to_string(needed);
    imageSchedule->fillAmount = static_cast<float>(watched) / static_cast<float>(needed);
}

void PanelLuckyVideo::BtnBack() {
    PanelLucky::self->ResetFreeTime();
    object.Hide();
}

void PanelLuckyVideo::BtnGet() {
    // False skips the video and free branches of BtnFind; with true, a missing video would only
    // open this panel again.
    PanelLucky::self->BtnFind(_luckyIndex, false);
}

void PanelLuckyVideo::BtnVideo() {
    // Copied now, because _luckyIndex may have changed by the time the video ends.
    const int kind = _luckyIndex;
    ADManager::instance->SetControlWatchVideo(
        WatchVideoType::免费寻宝, ADSite::免费寻宝, false, [this, kind] { CountVideo(kind); },
        false, RewardEntry{RewardEntry::countsHuntVideo, kind, 1}.Write());
}

// The other kind may be open by now.
void PanelLuckyVideo::CountVideo(int kind) {
    PanelShowTips::Say(FreeHunts::AddVideo(kind));
    const bool isEarned = FreeHunts::VideosWatched(kind) >= FreeHunts::VideosNeeded(kind);
    // BtnBack refreshes the labels of PanelLucky itself, so this path needs no further call.
    if (isEarned && kind == _luckyIndex) return BtnBack();
    Fill();
    PanelLucky::self->ResetFreeTime();
}
