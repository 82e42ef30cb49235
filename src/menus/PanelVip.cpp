/*
 * Sells VIP tiers and turns a purchase into lasting benefits. OpenPanel picks the form and keeps
 * the caller's action, a click on a card goes from VipShowDetial up to BtnVIP, and the till's
 * callback leads to BuyVip. BuyVip is static and works without an open panel.
 */
#include "menus/PanelVip.h"

#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/ShopManager.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "shop/BuyVipPanel.h"
#include "shop/Till.h"

BIND_ENUM(VIPShowType, 全部, VIP1, VIP2)
BIND(PanelVip, PanelBase) {
    FIELDS(beBuyVip1, beBuyVip2, showType);
    CALL(OpenForm);
}
BIND(VipShowDetial, Component) {
    FIELDS(vipEnum, btnVip, hasBuy, buyVipPanel);
    CALL(BtnVip);
}

// The second flag is registered only if the first Keep returns true, because && stops at a false.
static const bool isKept = GameDataSave::Keep("beBuyVip1", PanelVip::beBuyVip1) &&
                           GameDataSave::Keep("beBuyVip2", PanelVip::beBuyVip2);

void PanelVip::BuyVip(int itemID, bool beRestore) {
    struct Tier {
        ItemEnum item;
        bool& isHeld;
        ItemEnum role;
    };
    // isHeld refers to the static flag itself, so setting it through this table changes beBuyVip1
    // or beBuyVip2.
    static const Tier tiers[] = {{ItemEnum::VIP1, beBuyVip1, ItemEnum::阿木木},
                                 {ItemEnum::VIP2, beBuyVip2, ItemEnum::Car6_ZhanShen}};
    for (const Tier& tier : tiers) {
        // A tier already held is skipped, so a repeated call gives neither role nor diamonds
        // again. An unknown ID matches no tier and does nothing.
        if (static_cast<int>(tier.item) != itemID || tier.isHeld) continue;
        const Settings::Group together;
        tier.isHeld = true;
        GameDataSave::SaveKept();
        GameDataSave::BuyItem(itemID);
        if (!GameDataSave::BeHas(tier.role)) GameDataSave::BuyRole(tier.role);
        if (!beRestore)
            UDataSupport::Instance->AddDiamond(ShopManager::InGift(tier.item, ItemEnum::Diamond));
        // A slow store may answer when nobody waits any more.
        if (bePanelActive()) self->ShowDetials(true);
    }
}

void PanelVip::OpenPanel(VIPShowType showType, bool, std::function<void()> successAction) {
    static constexpr const char* forms[] = {"PanelVIP", "PanelVIP_Gold", "PanelVIP_ZhiZun"};
    // VIP2 is 2 and picks the third name. A negative value becomes huge as size_t and fails the
    // same range check. The parameter only picks the form; the member showType, which BtnVIP
    // reads, isn't set here.
    const auto form = static_cast<size_t>(showType);
    if (form >= std::size(forms) || !Fetch(forms[form], 1)) return;
    self->successAction = std::move(successAction);
    self->object.Show();
    self->ShowDetials(false);
}

void PanelVip::OnCreate() {
    Panel::OnCreate();
    for (const Ref<VipShowDetial>& card : object.GetAllInChildren<VipShowDetial>(true))
        vipDetialList.Add(card);
}

void PanelVip::ShowDetials(bool onlyButtons) {
    for (const Ref<VipShowDetial>& card : vipDetialList) {
        const bool isHeld = GameDataSave::BeHas(card->vipEnum);
        SetActive(card->btnVip, !isHeld);
        SetActive(card->hasBuy, isHeld);
        if (!onlyButtons) card->buyVipPanel->ShowDetials();
    }
}

void VipShowDetial::BtnVip() {
    object.GetInParents<PanelVip>()->BtnVIP(vipEnum);
}

void PanelVip::BtnVIP(ItemEnum tier) {
    const ShopManager::GiftData* const gift = ShopManager::Instance->GetGiftItemData(tier);
    if (GameDataSave::BeHas(tier) || !gift) return;
    CostDatas price = gift->giftCostData;
    price.buyItemId = tier;
    price.buyNums = 1;
    const Ref<PanelVip> panel = *this;
    Till::Pay(price, [panel, price] {
        // Granted before the panel is checked, so a paid tier isn't lost when the screen is gone.
        BuyVip(ItemID::GetItemID(price.buyItemId), false);
        if (!panel) return;
        if (panel->showType != VIPShowType::全部) panel->BtnBack();
        if (price.costItemEnum != ItemEnum::元 && panel->successAction) panel->successAction();
    });
}

void PanelVip::BtnBack() {
    object.Hide();
    if (successAction) successAction();
}
