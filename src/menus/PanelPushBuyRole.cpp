/*
 * Offers one driver for money. OnCreate looks up the pay item and fills in the price, OnShow
 * brings the driver on after a delay, and BtnBuy starts the payment, whose callback records the
 * purchase before it closes the panel and runs the caller's action.
 */
#include "menus/PanelPushBuyRole.h"

#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/Tool.h"
#include "engine/screens/Text.h"
#include "garage/RoleUiShowSingle.h"
#include "shop/ShowCostBtn.h"
#include "shop/UPay.h"
#include "ui/Items.h"

BIND(PanelPushBuyRole, PanelBase) {
    FIELDS(roleI, delayShowRole, roleUiShowSingle, costBuy_YG, buyDestial);
    CALL(OpenFor);
    CALL(BtnBuy);
    CALL(BtnBack1);
}

void PanelPushBuyRole::OpenPanel(int roleI, bool beSuccessPop,
                                 std::function<void()> successAction) {
    constexpr int fastest = 4;
    // The argument only picks the form; the driver on sale is the roleI bound in that form.
    if (!Fetch(roleI == fastest ? "PanelPushQOX" : "PanelPushHJZUB", 1)) return;
    self->successAction = std::move(successAction);
    self->object.Show();
    self->afterWin.Begin(beSuccessPop);
}

void PanelPushBuyRole::OnCreate() {
    Panel::OnCreate();
    roleItemID = ItemID::GetRoleItemID(RoleType::T_Sheep, roleI);
    payItem = UPay::GetPayConfigItem(roleItemID, 1, UDealPayReason::购买, true);
    costBuy_YG->SetDisable(!payItem);
    // Without a pay item there is no price to write, and the button has just been disabled.
    if (!payItem) return;
    costBuy_YG->SetShowCost(ItemEnum::元, payItem->priceInRMB);
    buyDestial->text = "仅需" + Items::Number(payItem->priceInRMB) + "元，永久拥有";
}

void PanelPushBuyRole::OnShow() {
    canClick = true;
    if (!roleUiShowSingle) return;
    SetActive(roleUiShowSingle->roleObj, false);
    const auto come = [this] {
        SetActive(roleUiShowSingle->roleObj, true);
        roleUiShowSingle->SetGiftShow(false);
    };
    Tool::SetCoroutine(*this, come, delayShowRole, true);
}

void PanelPushBuyRole::BtnBuy() {
    // An owned driver is not paid for twice; the panel closes without the success action.
    if (GameDataSave::BeHas(roleItemID)) return exitPanel();
    const Ref<PanelPushBuyRole> offer = *this;
    UPay::self->Buy(roleItemID, *payItem, [offer, item = roleItemID](bool isBought) {
        if (!isBought) return;
        // Recorded before the panel is looked at, so a payment that ends after the panel has gone
        // still brings the driver.
        GameDataSave::BuyRole(static_cast<ItemEnum>(item));
        if (!offer) return;
        // Copied out first, so the action does not depend on the panel once it has closed.
        const std::function<void()> action = offer->successAction;
        offer->exitPanel();
        if (action) action();
    });
}

void PanelPushBuyRole::exitPanel() {
    object.Hide();
    afterWin.End();
}
