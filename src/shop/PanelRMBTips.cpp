/*
 * Offers a pack of coins or diamonds when the player has too little, for money or for a video.
 * OpenPanel fills in the request before Open chooses the buttons and ShowWords writes the texts.
 * BtnBuy and BtnBack end in Close, which hides the panel and answers the caller; BtnVideo closes
 * it only when the price can be met. Callbacks that arrive later hold a Ref to the prompt and test
 * it first.
 */
#include "shop/PanelRMBTips.h"

#include "ads/ADManager.h"
#include "core/ItemID.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Text.h"
#include "platform/InitSet.h"
#include "shop/ShowCostBtn.h"
#include "shop/UPay.h"
#include "ui/Items.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/ControlShowNum.h"

BIND(PanelRMBTips, PanelBase) {
    FIELDS(title, promptText, picture, count, btnBuy, btnVideo);
    FIELDS(buyItemId, forItemId);
    CALL(BtnBuy);
    CALL(BtnVideo);
    CALL(bePanelActive);
}

namespace {
constexpr int upperLayer = 2;

bool IsOneOf(int itemId, std::initializer_list<ItemEnum> items) {
    return std::find(items.begin(), items.end(), static_cast<ItemEnum>(itemId)) != items.end();
}
bool IsDiamond(int itemId) {
    return IsOneOf(itemId, {ItemEnum::Diamond, ItemEnum::Diamond_180, ItemEnum::Diamond_360});
}
bool IsCoin(int itemId) {
    return IsOneOf(itemId, {ItemEnum::Coin, ItemEnum::Coin_60000, ItemEnum::Coin_200000});
}
bool HasVideo() {
    return ADManager::instance->CheckHasADByServer(ADSite::钻石金币购买);
}
}  // namespace

void PanelRMBTips::OpenPanel(int itemId, int forItemId, Result buyBackResult, int layerId,
                             int price) {
    if (InitSet::self->beADPackage && !HasVideo()) {
        if (IsDiamond(itemId)) PanelShowTips::Refuse("钻石不足，无法购买");
        // An item that is neither diamonds nor coins returns without a word.
        if (IsCoin(itemId)) PanelShowTips::Refuse("金币不足，无法购买");
        return;
    }
    // Fetch comes before the fields are written, since self must be the prompt of this layer. If
    // it fails, the callback is dropped without an answer.
    if (!Fetch(panelName, layerId)) return;
    self->buyItemId = itemId;
    self->forItemId = forItemId;
    self->buyBackResult = std::move(buyBackResult);
    self->layerId = layerId;
    self->price = price;
    const UPayItem* const entry = UPay::GetPayConfigItem(itemId, 1, UDealPayReason::购买, true);
    // Without an entry in the price table, or without rewards, the price or the amount stays 0
    // rather than reading a missing element.
    const List<UPayRewardInfo> rewards = entry ? entry->GetRewards() : List<UPayRewardInfo>();
    self->costNums = entry ? entry->priceInRMB : 0;
    self->buyNums = rewards.IsEmpty() ? 0 : rewards[0].count;
    self->Open();
}

void PanelRMBTips::OnCreate() {
    Panel::OnCreate();
    // Taken once, before PlaceAnswers moves a button. Read later, the middle could be mistaken for
    // a button's own place.
    placeOfBuy = btnBuy->Get<Rect>()->AnchoredPosition();
    placeOfVideo = btnVideo->Get<Rect>()->AnchoredPosition();
}

void PanelRMBTips::Open() {
    UiMgr::self->panelShowTips->HideAll();
    // Only a prompt that was hidden shows the upper canvas, so opening it twice still matches the
    // single hiding in Close.
    if (!object.IsActive() && layerId == upperLayer) UiMgr::self->uiCanvas_UP->SetShow(true);
    object.Show();
    const bool isForVideos = InitSet::self->beADPackage;
    btnBuy->SetDisable(isForVideos);
    // In the ad package OpenPanel has already made sure of a video, so the button needs no second
    // check. Both buttons must be set before PlaceAnswers, which reads which of them are active.
    btnVideo->SetDisable(!isForVideos && !HasVideo());
    PlaceAnswers();
    if (IsDiamond(buyItemId) || IsCoin(buyItemId)) ShowWords();
}

// Whichever answer is alone stands in the middle below the words.
void PanelRMBTips::PlaceAnswers() {
    const float middle = promptText->object.Parent()->Get<Rect>()->AnchoredPosition().x;
    const bool areTwo = btnBuy->object.IsActiveSelf() && btnVideo->object.IsActiveSelf();
    btnBuy->Get<Rect>()->SetAnchoredPosition({areTwo ? placeOfBuy.x : middle, placeOfBuy.y});
    btnVideo->Get<Rect>()->SetAnchoredPosition({areTwo ? placeOfVideo.x : middle, placeOfVideo.y});
}

void PanelRMBTips::ShowWords() {
    // Set first: VideoType, FreeNums and Missing all choose their currency by it.
    beBuyDiamond = IsDiamond(buyItemId);
    const std::string currency = beBuyDiamond ? "钻石" : "金币";
    title->text = "补充" + currency;
    btnVideo->SetShowCost(ItemEnum::视频, 0, "免费" + currency);
    picture->picture = Items::Picture(buyItemId);
    if (InitSet::self->beADPackage) {
        const std::string free = Items::Number(FreeNums());
        count->text = free;
        promptText->text = "您的" + currency + "不足，\n是否观看视频获得" + free + currency;
        return;
    }
    const std::string money = Items::Number(costNums) + "元", amount = Items::Number(buyNums);
    count->text = amount;
    btnBuy->SetShowCost(ItemEnum::元, costNums);
    // For a price of 500 with 320 held, the first line names 180 as missing.
    promptText->text = "<size=38>还差" + Items::Number(Missing()) + currency + "！</size>\n" +
                       money + "买" + amount + currency + "？";
}

// Reads the store anew on each call, so a video's reward counts at once. Zero or less means that
// the price can be met.
int PanelRMBTips::Missing() const {
    const ItemEnum currency = beBuyDiamond ? ItemEnum::Diamond : ItemEnum::Coin;
    return price - UDataSupport::Instance->GetItemCount(ItemID::GetItemID(currency));
}

WatchVideoType PanelRMBTips::VideoType() const {
    return beBuyDiamond ? WatchVideoType::钻石不足 : WatchVideoType::金币不足;
}

int PanelRMBTips::FreeNums() const {
    const List<GameItemData> rewards = ADManager::instance->GetWatctVideoRewards(VideoType());
    return rewards.IsEmpty() ? 0 : rewards[0].itemNum;
}

void PanelRMBTips::BtnBuy() {
    const Ref<PanelRMBTips> prompt = *this;
    // The answer may come after the prompt is gone; the captured Ref is tested before Close is
    // called.
    UPay::self->Buy(buyItemId, 1, [prompt](bool isBought) {
        if (prompt) prompt->Close(isBought ? UPayResultCode::计费成功 : UPayResultCode::计费失败);
    });
}

// Whoever has enough then needs no pack any more.
void PanelRMBTips::BtnVideo() {
    const Ref<PanelRMBTips> prompt = *this;
    // Price 100 with 60 held and 50 from the video gives -10, and the prompt closes. BtnBack then
    // reports 计费失败, as no pack was bought, so the caller has to look at the balance itself. If
    // coins are still short, the words are written again with the smaller gap.
    const auto compare = [prompt] {
        if (!prompt) return;
        if (prompt->Missing() <= 0) return prompt->BtnBack();
        prompt->ShowWords();
    };
    ADManager::instance->SetControlWatchVideo(VideoType(), ADSite::钻石金币购买, true, compare,
                                              true);
}

// Closed first: whoever is told may open it again.
void PanelRMBTips::Close(UPayResultCode code) {
    // A second answer, such as a late one from the store after BtnBack, ends here, so the caller
    // is told once.
    if (!object.IsActive()) return;
    object.Hide();
    if (layerId == upperLayer) UiMgr::self->uiCanvas_UP->SetShow(false);
    // The member is emptied before the call, so a callback that opens the prompt again can store a
    // new one without losing it. An empty function is skipped.
    if (const Result told = std::exchange(buyBackResult, nullptr)) told(code);
}
