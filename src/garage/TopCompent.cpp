#include "garage/TopCompent.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/animation/Tween.h"
#include "engine/screens/Text.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "platform/TarvikManager.h"
#include "shop/EnargyMgr.h"
#include "shop/PanelGameShop.h"
#include "shop/PanelHeartTips.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"

BIND(TopCompent, Component) {
    FIELDS(diamondTX, coinsTX, enargyTX, enargyBtn);
    CALL(BtnDiamond);
    CALL(BtnCoins);
    CALL(BtnEnargy);
}

namespace {
int EnargyCount() {
    return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(ItemEnum::Physical));
}
// A gain is seen where it lands.
void Write(const Ref<Text>& text, int& shown, int count) {
    const int before = std::exchange(shown, count);
    if (before == count) return;
    text->text = Items::Number(count);
    if (before < 0 || count < before) return;
    Tween::StopAll(text->object);
    text->object.SetLocalScale(Vector3::one * 1.5f);
    Tween::ScaleTo(text->object, 1, 0.4f).RealTime().Ease(Ease::OutBack);
}
void OpenShop(const std::string& button, int page) {
    TarvikManager::GetInstance().SendPageLog(false, button, "商店");
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Btn_Back);
    PanelGameShop::OpenPanel();
    if (PanelGameShop::self) PanelGameShop::self->ShowViewIndex(page);
}
}  // namespace

void TopCompent::OnShow() {
    diamondnum = coinsnum = enargynum = -1;
    changes = Data::self->AddItemChangedHandler([this] { showTopData(); });
    showTopData();
    ShowEnargyBtn();
}

void TopCompent::OnHide() {
    if (Data::self) Data::self->RemoveItemChangedHandler(changes);
}

void TopCompent::showTopData() {
    Write(diamondTX, diamondnum, UDataSupport::Instance->DiamondCount());
    Write(coinsTX, coinsnum, UDataSupport::Instance->CoinCount());
    // Without any, the text belongs to the clock.
    if (const int enargy = EnargyCount(); enargy > 0)
        Write(enargyTX, enargynum, enargy);
    else
        enargynum = enargy;
}

void TopCompent::OnFrame() {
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
    if (EnargyCount() >= EnargyMgr::self->MAX_NUM) return PanelShowTips::Say("当前体力已满!");
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Btn_Back);
    PanelHeartTips::OpenPanel();
}
