/*
 * Offers to refill a role's durability, for repair cards if the player has enough and otherwise
 * for a price that depends on how much is left. OpenPanel stores whose record is meant before
 * anything is drawn; showDetials then fills the screen and leaves the matching offer in price.
 * BtnRepair pays exactly that offer, and Mend refills, saves and redraws the garage screens that
 * are open.
 */
#include "garage/PanelRepairTips.h"

#include "ads/ADManager.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "garage/PanelPlaneUpdate.h"
#include "garage/PanelSelectPlane.h"
#include "garage/PanelSelectTank.h"
#include "garage/PanelTankUpdate.h"
#include "platform/TarvikManager.h"
#include "shop/Till.h"
#include "ui/EventTriggerListener.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"

BIND(PanelRepairTips, PanelBase) {
    FIELDS(hpFillImg, nowHpTX, maxHpTX, costword, propRepairNum, btnWatchVideo, window);
    FIELDS(hpOfCard, roleType, roleI);
    CALL(bePanelActive);
    CALL(BtnRepair);
    CALL(BtnWatchVideo);
}

namespace {
constexpr ItemEnum card = ItemEnum::Prop1_Card_Repair;
}  // namespace

void PanelRepairTips::OpenPanel(RoleType roleType, int roleI) {
    if (!Fetch(panelName, 1)) return;
    self->roleType = roleType;
    self->roleI = roleI;
    self->object.Show();
    self->showDetials();
}

void PanelRepairTips::OnCreate() {
    Panel::OnCreate();
    // A tap beside the window closes the screen only when nothing is left to repair.
    EventTriggerListener::Get(object)->onClick = [this](Object&) {
        if (IsWhole()) object.Hide();
    };
    EventTriggerListener::Get(window);  // keeps taps on it to itself
}

void PanelRepairTips::showDetials() {
    const Data::SavePlayer& record = Record();
    nowHpTX->text = std::to_string(record.Hp);
    maxHpTX->text = std::to_string(record.MaxHp);
    hpFillImg->fillAmount =
        static_cast<float>(record.Hp) / static_cast<float>(std::max(record.MaxHp, 1));
    propRepairNum->text =
        "拥有" + std::to_string(UDataSupport::Instance->GetItemCount(ItemID::GetItemID(card)));
    btnWatchVideo->SetActive(ADManager::instance->CheckHasADByServer(ADSite::载具修复));
    // With nothing to repair no price is worked out, and price keeps its former content.
    if (IsWhole())
        costword->text = "当前耐久已满";
    else
        ShowPrice();
}

void PanelRepairTips::ShowPrice() {
    const Data::SavePlayer& record = Record();
    // Rounded up, as a card can't be split: with 250 missing and 100 per card, (250 + 99) / 100
    // gives 3. hpOfCard must not be 0.
    const int cards = (record.MaxHp - record.Hp + hpOfCard - 1) / hpOfCard;
    const std::string name = Items::Name(card);
    if (UDataSupport::Instance->GetItemCount(ItemID::GetItemID(card)) >= cards) {
        price = {card, cards, ItemEnum::生命修复, 1};
        costword->text = "是否消耗" + std::to_string(cards) + "张" + name + "修复？";
        return;
    }
    // Multiplied as long long, so that a large Hp can't overflow, and rounded down: 599 of 1000
    // counts as 59 percent.
    const int percent = static_cast<int>(record.Hp * 100LL / record.MaxHp);
    // A copy of the configured row, so filling in what is bought leaves the table itself
    // unchanged.
    price = *RoleDataConfig::self->getRepairCost(percent, roleType);
    price.buyItemId = ItemEnum::生命修复;
    price.buyNums = 1;
    costword->text = name + "不足\n是否花费" + std::to_string(price.costNum) +
                     Items::Name(price.costItemEnum) + "修复？";
}

void PanelRepairTips::BtnRepair() {
    TarvikManager::GetInstance().SendPageLog(false, "修复按钮", "修复");
    // Tested before paying, since price is only set for a damaged role.
    if (IsWhole()) return PanelShowTips::Refuse("耐久已满，无需修复！");
    // Mend is handed over to be run by the payment. If that fails, the screen stays open and the
    // till makes its offer for the same price.
    if (Till::Spend(price, [this] { Mend(); }))
        object.Hide();
    else
        Till::Offer(price, nullptr);
}

void PanelRepairTips::Mend() {
    Record().Hp = Record().MaxHp;
    // Saved before the screens are redrawn. Of those only the active ones are touched, since self
    // may be empty for one never opened.
    GameDataSave::SaveRoleProperty();
    if (PanelSelectTank::bePanelActive()) PanelSelectTank::self->showDetials(false, 0);
    if (PanelTankUpdate::bePanelActive()) PanelTankUpdate::self->showDetials(false);
    if (PanelSelectPlane::bePanelActive()) PanelSelectPlane::self->showDetials(false, 0);
    if (PanelPlaneUpdate::bePanelActive()) PanelPlaneUpdate::self->showDetials(true);
}

void PanelRepairTips::BtnWatchVideo() {
    ADManager::instance->SetControlWatchVideo(WatchVideoType::修复免费金币, ADSite::载具修复, true,
                                              nullptr, false);
}
