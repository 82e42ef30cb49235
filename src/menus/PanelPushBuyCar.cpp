#include "menus/PanelPushBuyCar.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/TimeScale.h"
#include "core/Tool.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "menus/PanelGameSuccess.h"
#include "ui/Constant.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "ui/hud/ControlShowNum.h"
#include "ui/hud/GamePanel.h"

BIND(PanelPushBuyCar, PanelBase) {
    FIELDS(btnBack, btnBuy, showcase, XJ_QiangDuo, costIcon, costText);
}

namespace {
constexpr float untilClicks = 0.5f;  // seconds

CostDatas PriceOf(int roleI) {
    return RoleDataConfig::self->GetUnLockCost(RoleType::T_Car, roleI).buyRoleCost;
}
}  // namespace

void PanelPushBuyCar::OpenPanel(int roleI, bool beSuccessPop, std::function<void()> successAction,
                                const Ref<Object>& roleTF) {
    if (!Fetch("PanelPushXinJiJiJia", 2)) return;
    self->roleI = roleI;
    self->beSuccessPop = beSuccessPop;
    self->successAction = std::move(successAction);
    self->roleTF = roleTF;
    self->Open();
}

void PanelPushBuyCar::OnCreate() {
    AddEventListener({btnBack, btnBuy});
}

void PanelPushBuyCar::Open() {
    UiMgr::self->uiCanvas_UP->SetShow(true);
    object.Show();
    showcase->SetActive(!roleTF);
    XJ_QiangDuo->SetActive(bool(roleTF));
    if (roleTF) GamePanel::self->SetPanelShow(false);
    const CostDatas price = PriceOf(roleI);
    costIcon->picture = Constant::getItemImg(static_cast<int>(price.costItemEnum));
    costText->text = std::to_string(price.costNum);
    canClick = false;
    Tool::SetCoroutine(
        *this, [this] { canClick = true; }, untilClicks, true);
    if (beSuccessPop) TimeScale::SetPause(true);
}

void PanelPushBuyCar::OnButtonClick(Object& go) {
    if (!canClick) return;
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Btn_Back);
    if (&go == btnBuy.Get())
        BtnBuy();
    else
        BtnBack();
}

void PanelPushBuyCar::BtnBuy() {
    const std::function<void()> done = successAction;
    Data::self->unLockGameRoleBuy(RoleType::T_Car, roleI, nullptr, nullptr);
    if (!GameDataSave::BeHas(RoleType::T_Car, roleI))
        return UiMgr::self->panelShowTips->ShowWordTips("钻石不足，无法购买");
    exitPanel();
    if (done) done();
}

void PanelPushBuyCar::exitPanel() {
    canClick = false;
    object.Hide();
    UiMgr::self->uiCanvas_UP->SetInit();
    if (roleTF) WinLevel();
    if (!beSuccessPop) return;
    TimeScale::SetPause(false);
    PanelGameSuccess::OpenPanel();
}

void PanelPushBuyCar::WinLevel() {
    std::exchange(roleTF, nullptr)->Hide();
    GamePanel::self->SetPanelShow(true);
    GamePanel::self->showGameWin();
}
