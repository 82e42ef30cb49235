/*
 * Runs the screen of a role pack from opening to sale. Open keeps the action and shows the object;
 * OnShow fills in the extras and the price and starts the entrance of the roles; BtnBuy sells
 * through GiftOffer, and EndSale finishes. What OnShow takes, the pause and the item handler,
 * OnHide gives back. AfterWin begins in Open and ends in Close, so the screen must be left through
 * Close and not just hidden.
 */
#include "shop/PackOffer.h"

#include "core/Data.h"
#include "core/ShopManager.h"
#include "core/Texts.h"
#include "core/Tool.h"
#include "core/UDataSupport.h"
#include "engine/Clock.h"
#include "engine/screens/Text.h"
#include "garage/RoleUiShowSingle.h"
#include "garage/UiVehicle.h"
#include "shop/GiftOffer.h"
#include "shop/GiftPacks.h"
#include "shop/ShowCostBtn.h"
#include "ui/ItemSlot.h"
#include "ui/Items.h"
#include "ui/hud/GamePanel.h"

BIND(PackOffer, Component) {
    FIELDS(itemID, _buyCost, coins, diamonds, diamondsHeld, buyDestial);
    FIELDS(delayShow, delayShowRobotTransform, lastEntrance);
    CALL(BtnBuy);
}

void PackOffer::Open(bool successpop, Action action) {
    afterWin.Begin(successpop);
    successAction = std::move(action);
    object.Show();
}

void PackOffer::OnShow() {
    shownAt = Clock::unscaledTime;
    pause.Set(GamePanel::bePanelActive());
    const RolePack& pack = RolePack::Of(itemID);
    coins->Show(ItemEnum::Coin, ShopManager::InGift(itemID, ItemEnum::Coin));
    diamonds->Show(ItemEnum::Diamond, ShopManager::InGift(itemID, ItemEnum::Diamond));
    // Must come before the text below, which reads the amount from this button.
    GiftOffer::ShowPrice(itemID, *_buyCost);
    if (buyDestial)
        buyDestial->text = Format("{0},仅需{1}      全部拥有",
                                  {Items::Name(itemID), Items::Number(_buyCost->amount)});
    ShowDiamonds();
    // The handler captures `this`, so OnHide has to remove it by the number kept here.
    diamondsHandler = Data::self->AddItemChangedHandler([this] { ShowDiamonds(); });
    Roles roles;
    for (const Ref<RoleUiShowSingle>& role : object.GetAllInChildren<RoleUiShowSingle>(true))
        roles.Add(role);
    pack.IsOfDrivers() ? ShowDrivers(roles) : ShowVehicles(roles);
}

void PackOffer::OnHide() {
    pause.Set(false);
    // Data may be gone before this screen is hidden.
    if (Data::self) Data::self->RemoveItemChangedHandler(diamondsHandler);
}

void PackOffer::ShowDiamonds() {
    diamondsHeld->text = Items::Number(UDataSupport::Instance->DiamondCount());
}

void PackOffer::ShowDrivers(const Roles& drivers) {
    float wait = 0;
    for (const Ref<RoleUiShowSingle>& driver : drivers) {
        driver->object.Hide();
        const auto comeIn = [driver] {
            driver->object.Show();
            driver->SetGiftShow(true);
        };
        Tool::SetCoroutine(*this, comeIn, wait, true);
        // With a delayShow of 0.15 the drivers appear after 0, 0.15, 0.3 seconds and so on.
        wait += delayShow;
    }
}

void PackOffer::ShowVehicles(const Roles& vehicles) {
    for (const Ref<RoleUiShowSingle>& vehicle : vehicles) vehicle->SetShow(UiVehicle::Idle, false);
    // Captures the list by value, because it runs after ShowVehicles and OnShow have returned and
    // their list is gone.
    const auto showOff = [this, vehicles] {
        for (const Ref<RoleUiShowSingle>& vehicle : vehicles)
            if (vehicle == vehicles.back())
                vehicle->SetShow(lastEntrance, true);
            else
                vehicle->SetShowEffectParticle();
    };
    Tool::SetCoroutine(*this, showOff, delayShowRobotTransform, true);
}

// It may open by itself, under a finger that is still shooting or hurrying on.
void PackOffer::BtnBuy() {
    constexpr double toSeeIt = 1;
    // Drops clicks in the first second after OnShow. The clock is the unscaled one, as the pause
    // may hold the game's time.
    if (!Clock::HasCome(shownAt + toSeeIt, Clock::unscaledTime)) return;
    const Ref<PackOffer> offer = *this;
    GiftOffer::Buy(itemID, [offer] {
        if (offer) offer->EndSale();
    });
}

// The selection screens show what is new.
void PackOffer::EndSale() {
    const bool isOfDrivers = RolePack::Of(itemID).IsOfDrivers();
    (isOfDrivers ? Data::self->beChangeRole1 : Data::self->beChangeRole2) = true;
    // Copied, since the action may open this offer again and replace successAction while it runs.
    // It is called after Close, so it finds the screen hidden and AfterWin ended.
    const Action done = successAction;
    Close();
    if (done) done();
}

void PackOffer::Close() {
    object.Hide();
    afterWin.End();
}
