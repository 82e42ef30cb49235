/*
 * Takes a press on one of the two hunts from the check of its limit to the prize. BtnFind tries a
 * video, then a free hunt, then payment, and the last two both end in StartLucky, which counts the
 * hunt and leaves the draw to PanelLuckyGet. One index picks the card, the price and the limit, so
 * those lists must keep the same order. The limits are static and PanelLuckyGet reads them too.
 */
#include "shop/PanelLucky.h"

#include "ads/ADManager.h"
#include "core/ItemID.h"
#include "core/SoundEffectMgr.h"
#include "engine/Settings.h"
#include "platform/TarvikManager.h"
#include "platform/USDKUtils.h"
#include "shop/FreeHunts.h"
#include "shop/LuckyData.h"
#include "shop/PanelLuckyGaiLv.h"
#include "shop/PanelLuckyGet.h"
#include "shop/PanelLuckyVideo.h"
#include "shop/PanelTicketTips.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "ui/float/PanelShowTips.h"

BIND_RECORD(PanelLucky::Card) {
    FIELDS(reward, limitNum);
}
BIND(PanelLucky, PanelBase) {
    FIELDS(cards);
    CALL(OpenPanel);
    CALL(BtnGaiLv);
    fields.AddCall<&PanelLucky::BtnFindNormal>("BtnFind");
    fields.AddCall<&PanelLucky::BtnFindSpecial>("BtnSpecialFind");
}

namespace {
CostDatas PriceOf(int index) {
    const CostLuckyDatas& cost = LuckyData::self->costLuckyDatas[index];
    return {cost.itemEnum, cost.costNums,
            index == LuckyData::normal ? ItemEnum::普通寻宝 : ItemEnum::特殊寻宝, 1};
}
}  // namespace

void PanelLucky::OnShow() {
    for (int index = 0; index < cards.Count(); ++index)
        luckLimitNum[index].ShowOn(cards[index].limitNum);
    ResetFreeTime();
}

// Must run again after whatever changes the free state: a counted video, a free hunt taken, the
// video panel closed. The labels do not follow by themselves.
void PanelLucky::ResetFreeTime() {
    for (int index = 0; index < cards.Count(); ++index) {
        const CostDatas price = PriceOf(index);
        if (FreeHunts::GetTimeInterval(index))
            cards[index].reward->SetShowCostBtnTX("本次免费");
        else
            cards[index].reward->SetShowCost(price.costItemEnum, static_cast<float>(price.costNum));
    }
}

void PanelLucky::BtnGaiLv(int index) {
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    PanelLuckyGaiLv::OpenPanel(index);
}

void PanelLucky::BtnFind(int index, bool isUseLast) {
    const bool isNormal = index == LuckyData::normal;
    TarvikManager::GetInstance().SendPageLog(false, isNormal ? "寻宝" : "夺宝",
                                             isNormal ? "普通寻宝" : "神秘夺宝");
    // Checked before anything else, so that no video and no ticket goes into a hunt that may not
    // start.
    if (luckLimitNum[index].IsReached()) return PanelShowTips::Refuse(luckLimitNum[index].Words());
    // With 1 of 3 videos watched and one ready, this holds and the video panel opens. With 3 of 3
    // it fails, and the next test looks for the free hunt.
    const bool canWatch = FreeHunts::VideosWatched(index) < FreeHunts::VideosNeeded(index) &&
                          ADManager::instance->CheckHasADByServer(ADSite::免费寻宝);
    if (isUseLast && canWatch) return PanelLuckyVideo::OpenPanel(index);
    if (isUseLast && FreeHunts::GetTimeInterval(index)) return StartFree(index);
    Pay(index, [this, index] {
        // This may run much later, after missing tickets were bought, so it looks only now whether
        // the video panel is open. Its BtnBack also refreshes the labels here.
        if (PanelLuckyVideo::bePanelActive()) PanelLuckyVideo::self->BtnBack();
        StartLucky(index);
    });
}

// When Till cannot take the price, the ticket panel gets a second try as its success action. That
// lambda copies price and hunt, since the reference is not valid once the caller has returned.
void PanelLucky::Pay(int index, const std::function<void()>& hunt) {
    const CostDatas price = PriceOf(index);
    if (!Till::Spend(price, hunt))
        PanelTicketTips::OpenPanel(ItemID::GetItemID(price.costItemEnum), price.costNum,
                                   [=] { Till::Spend(price, hunt); });
}

void PanelLucky::StartFree(int index) {
    // Lives until the end of the function, so the saved time, the count and the prizes all fall
    // within one group.
    const Settings::Group together;
    FreeHunts::SaveTime(index);
    StartLucky(index);
    const CostDatas price = PriceOf(index);
    if (index == LuckyData::mystical)  // logged as if it was bought
        USDKUtils::ULogSender::sendConsumeLogWithoutUseUPay(
            price.costNum, ItemID::GetItemID(price.costItemEnum),
            ULogData::Get(static_cast<int>(UPayReason::购买物品),
                          ItemID::GetItemID(price.buyItemId), 1,
                          USDKUtils::UCommon::TopChargePageId()));
    ResetFreeTime();
}

void PanelLucky::AddLuckLimitNum(int index) {
    luckLimitNum[index].Add();
    luckLimitNum[index].ShowOn(cards[index].limitNum);
}

// The count goes first because getTreasureReward shows it. OpenPanel must come before
// getTreasureReward, which relies on the panel and the index set there.
void PanelLucky::StartLucky(int index) {
    AddLuckLimitNum(index);
    PanelLuckyGet::OpenPanel(index);
    PanelLuckyGet::self->getTreasureReward(LuckyData::self->costLuckyDatas[index].findNums);
}
