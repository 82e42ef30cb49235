/*
 * Offers one vehicle for sale and takes care of what follows when the offer closes. OpenPanel
 * picks the form and stores the vehicle, the caller's action and an optional model from the level;
 * Open then sets up the display. That model decides the ending: with one, closing hides it and
 * wins the level, bought or not. AfterWin begins on opening and ends in exitPanel, so each way out
 * has to pass through there.
 */
#include "menus/PanelPushBuyCar.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "garage/RoleUiShowSingle.h"
#include "shop/PanelBuyRoleTips.h"
#include "shop/ShowCostBtn.h"
#include "ui/UiMgr.h"
#include "ui/hud/ControlShowNum.h"
#include "ui/hud/GamePanel.h"

BIND(PanelPushBuyCar, PanelBase) {
    FIELDS(btnBack, btnBuy, showcase, XJ_QiangDuo, roleUiShowSingle, _buyCost);
    CALL(OpenFor);
}

namespace {
constexpr float untilClicks = 0.5f;  // seconds
constexpr int warGod = 5;
}  // namespace

void PanelPushBuyCar::OpenPanel(int roleI, bool beSuccessPop, std::function<void()> successAction,
                                const Ref<Object>& roleTF) {
    const bool isWarGod = roleI == warGod;
    // Over a level, the second form lies above the HUD.
    if (!(isWarGod ? Fetch("PanelPushZhanShenJiJia", 1) : Fetch("PanelPushXinJiJiJia", 2))) return;
    // These fields are set before Open, which reads roleI and roleTF.
    self->roleI = roleI;
    self->successAction = std::move(successAction);
    // A model passed along with the war god is dropped, so closing that form does not win a level.
    self->roleTF = isWarGod ? nullptr : roleTF;
    self->Open();
    self->afterWin.Begin(beSuccessPop);
}

void PanelPushBuyCar::OnCreate() {
    self = this;
    AddEventListener({btnBack, btnBuy});
}

void PanelPushBuyCar::Open() {
    if (roleI != warGod) UiMgr::self->uiCanvas_UP->SetShow(true);
    object.Show();
    showcase->SetActive(!roleTF);
    if (!roleTF) roleUiShowSingle->SetGiftShow(true);
    SetActive(XJ_QiangDuo, bool(roleTF));
    if (roleTF) {
        GamePanel::self->SetPanelShow(false);
        // The back key is for the offer now, but the hero stays in the robot.
        Data::self->controls.steering.Take(Hold::Boss);
        Data::self->controls.buttons.Release(Hold::Boss);
    }
    const CostDatas price = RoleDataConfig::self->GetUnLockCost(RoleType::T_Car, roleI).buyRoleCost;
    _buyCost->SetShowCost(price.costItemEnum, PanelBuyRoleTips::AmountFor(RoleType::T_Car, roleI));
    // A tap still meant for the screen before could buy or close at once, so clicks are ignored
    // for the first half second.
    canClick = false;
    Tool::SetCoroutine(
        *this, [this] { canClick = true; }, untilClicks, true);
}

void PanelPushBuyCar::OnButtonClick(Object& go) {
    if (!canClick) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    if (&go == btnBuy.Get())
        BtnBuy();
    else
        BtnBack();
}

void PanelPushBuyCar::BtnBuy() {
    // Whoever owns the vehicle already just leaves; the success action does not run.
    if (GameDataSave::BeHas(RoleType::T_Car, roleI)) return exitPanel();
    const Ref<PanelPushBuyCar> offer = *this;
    // The purchase may finish after the panel has gone, so the offer is tested, while the action
    // is held as a copy and runs either way.
    const auto done = [offer, action = successAction] {
        if (offer) offer->exitPanel();
        if (action) action();
    };
    Data::self->unLockGameRoleBuy(RoleType::T_Car, roleI, done, nullptr);
}

void PanelPushBuyCar::exitPanel() {
    canClick = false;
    object.Hide();
    if (roleI != warGod) UiMgr::self->uiCanvas_UP->SetInit();
    if (roleTF) WinLevel();
    afterWin.End();
}

void PanelPushBuyCar::WinLevel() {
    // The exchange empties roleTF, so closing a second time would not win the level again.
    std::exchange(roleTF, nullptr)->Hide();
    GamePanel::self->SetPanelShow(true);
    Data::self->GameWin();
}
