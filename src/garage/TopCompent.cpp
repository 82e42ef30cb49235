#include "garage/TopCompent.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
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
// More of it is heard where it arrives; `shown` is below 0 while nothing is.
void Write(const Ref<Text>& text, int& shown, int count, const Ref<AudioClip>& gain) {
    if (shown == count) return;
    if (shown >= 0 && count > shown) SoundEffectMgr::self->SetPlayEffectAC(gain);
    shown = count;
    text->text = Items::Number(count);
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
    Write(diamondTX, diamondnum, UDataSupport::Instance->DiamondCount(), diamondAC);
    Write(coinsTX, coinsnum, UDataSupport::Instance->CoinCount(), coinsAC);
    // Without any, the text belongs to the clock.
    if (const int enargy = EnargyCount(); enargy > 0)
        Write(enargyTX, enargynum, enargy, nullptr);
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
    if (EnargyCount() >= EnargyMgr::self->MAX_NUM) return PanelShowTips::Refuse("当前体力已满!");
    SoundEffectMgr::self->SetPlayEffectAC(SoundEffectMgr::self->E_Btn_Back);
    PanelHeartTips::OpenPanel();
}
