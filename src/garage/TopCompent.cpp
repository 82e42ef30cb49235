/*
 * Shows diamonds, coins and energy, and keeps them up to date while it is open. OnShow starts
 * afresh and registers for item changes; each change leads to showTopData, which sets new goals,
 * and OnFrame lets the shown numbers catch up. Energy isn't counted: its text is the number or, at
 * zero, the time from EnargyMgr.
 */
#include "garage/TopCompent.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "engine/sound/AudioClip.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "platform/TarvikManager.h"
#include "shop/EnargyMgr.h"
#include "shop/PanelGameShop.h"
#include "shop/PanelHeartTips.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"

BIND(TopCompent, Component) {
    FIELDS(diamondTX, coinsTX, enargyTX, enargyBtn, diamondAC, coinsAC);
    CALL(BtnDiamond);
    CALL(BtnCoins);
    CALL(BtnEnargy);
}

namespace {
int EnargyCount() {
    return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(ItemEnum::Physical));
}
void OpenShop(const std::string& button, int page) {
    TarvikManager::GetInstance().SendPageLog(false, button, "商店");
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    PanelGameShop::OpenPanel();
    if (PanelGameShop::self) PanelGameShop::self->ShowViewIndex(page);
}
}  // namespace

void TopCompent::OnShow() {
    diamonds = coins = {};
    // No real count is -1, so the first showTopData takes the energy as changed and writes it.
    enargynum = -1;
    changes = Data::self->AddItemChangedHandler([this] { showTopData(); });
    showTopData();
    ShowEnargyBtn();
}

void TopCompent::OnHide() {
    // Data may already be gone when this is hidden.
    if (Data::self) Data::self->RemoveItemChangedHandler(changes);
}

void TopCompent::showTopData() {
    Change(diamondTX, diamonds, UDataSupport::Instance->DiamondCount(), diamondAC);
    Change(coinsTX, coins, UDataSupport::Instance->CoinCount(), coinsAC);
    // Without any, the text belongs to the clock.
    const int enargy = EnargyCount();
    // Stores the new count in any case, but writes it only when it has changed and is above zero.
    // At zero OnFrame writes the text.
    if (std::exchange(enargynum, enargy) != enargy && enargy > 0)
        enargyTX->text = Items::Number(enargy);
}

// What comes in is heard, and seen: its purse jumps.
void TopCompent::Change(const Ref<Text>& text, Purse& purse, int count,
                        const Ref<AudioClip>& gain) {
    const Ref<Object> place = text->object.Parent();
    // A negative count marks a purse that hasn't been filled since OnShow. It gets its number at
    // once, without sound or jump.
    const bool isNew = purse.count < 0;
    if (isNew) {
        // A jump that was still running when the panel was hidden must not go on or leave the
        // purse enlarged.
        Tween::StopAll(*place);
        place->SetLocalScale(Vector3::one);
        purse.shown = count;
        text->text = Items::Number(count);
    } else if (count > purse.count) {
        SoundEffectMgr::self->SetPlayEffectAC(gain);
        Tween::ScaleTo(place, 1.14f, 0.12f).RealTime().OnDone([place] {
            Tween::ScaleTo(place, 1, 0.2f).RealTime();
        });
    }
    // `shown` stays behind after a gain or a loss, and CountOn closes the gap.
    purse.count = count;
}

void TopCompent::CountOn(const Ref<Text>& text, Purse& purse) {
    if (purse.shown == purse.count) return;
    constexpr int share = 4;  // of what is left, in each frame
    const int left = purse.count - purse.shown;
    // From 0 to 10 it shows 2, 4, 5, 6, 7 and 10. The last 3 are taken at once, because 3 / 4 is 0
    // in whole numbers and the count would stand still.
    purse.shown = std::abs(left) < share ? purse.count : purse.shown + left / share;
    text->text = Items::Number(purse.shown);
}

void TopCompent::OnFrame() {
    CountOn(diamondTX, diamonds);
    CountOn(coinsTX, coins);
    // Refreshes the clock once per updateCD, not in each frame.
    if (enargynum <= 0 && Clock::HasCome(updateTm)) {
        updateTm = Clock::time + updateCD;
        enargyTX->text = EnargyMgr::self->getSubTime();
    }
    ShowEnargyBtn();
}

// On the way into a level nobody is to stop for it.
void TopCompent::ShowEnargyBtn() {
    SetActive(enargyBtn, !PanelSelectTank::bePanelActive() && !PanelSelectPlane::bePanelActive());
}

void TopCompent::BtnDiamond() {
    OpenShop("钻石", 1);
}
void TopCompent::BtnCoins() {
    OpenShop("金币", 0);
}

void TopCompent::BtnEnargy() {
    // With the energy at MAX_NUM or above, the player gets a message and the panel stays closed.
    if (EnargyCount() >= EnargyMgr::self->MAX_NUM) return PanelShowTips::Refuse("当前体力已满!");
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    PanelHeartTips::OpenPanel();
}
