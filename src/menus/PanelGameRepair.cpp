/*
 * Asks about one worn role before a level and then lets the start go on. OpenPanel stores the
 * role, and Refresh turns it into a picture, a question and a price, kept in repairdata for
 * BtnRepair to charge. A paid repair and a refusal both end in BtnBack, which calls BtnStart on
 * whichever goal screen is open.
 */
#include "menus/PanelGameRepair.h"

#include "ads/ADManager.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "engine/screens/Image.h"
#include "engine/screens/PictureBook.h"
#include "engine/screens/Text.h"
#include "menus/PanelLevelGoal.h"
#include "menus/PanelLevelGoalEndLess.h"
#include "platform/TarvikManager.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "ui/Items.h"
#include "ui/float/PanelShowTips.h"

BIND(PanelGameRepair, PanelBase) {
    FIELDS(repairWord, roleImg, btnRepair, btnWatchVideo, roleType, roleI);
    CALL(bePanelActive);
    CALL(BtnRepair);
    CALL(BtnWatchVideo);
}

void PanelGameRepair::OpenPanel(RoleType roleType, int roleI) {
    if (!Fetch(panelName, 1)) return;
    self->roleType = roleType;
    self->roleI = roleI;
    self->object.Show();
    self->Refresh();
}

void PanelGameRepair::Refresh() {
    repairdata = RoleDataConfig::self->getRepairCost(0, roleType).value_or(CostDatas{});
    // The price comes from the config; what is bought, and how many, is filled in here, so that
    // Spend and Offer receive a complete purchase.
    repairdata.buyItemId = ItemEnum::生命修复;
    repairdata.buyNums = 1;
    const int role = ItemID::GetRoleItemID(roleType, roleI);
    const std::string worn = "Worn" + std::to_string(role);
    // Role 12 would look for "Worn12" and, if the book lacks it, take the item's usual picture.
    roleImg->picture = PictureBook::Has(worn) ? worn : Items::Picture(role);
    repairWord->text = Items::Name(role) + "已经完全破损，\n是否花费" +
                       std::to_string(repairdata.costNum) + Items::Name(repairdata.costItemEnum) +
                       "修复至满耐久？";
    btnRepair->SetShowCost(repairdata.costItemEnum, static_cast<float>(repairdata.costNum));
    btnWatchVideo->SetActive(ADManager::instance->CheckHasADByServer(ADSite::载具修复));
}

void PanelGameRepair::BtnRepair() {
    TarvikManager::GetInstance().SendPageLog(false, "修复按钮", "修复");
    Data::SavePlayer& role = *Data::self->GetSave(roleType, roleI);
    if (role.Hp == role.MaxHp) return PanelShowTips::Refuse("耐久已满，无需修复！");
    // Refers to the save entry itself, so the new Hp lands in what is stored right after.
    const auto mend = [&role] {
        role.Hp = role.MaxHp;
        GameDataSave::SaveRoleProperty();
    };
    // Only a payment that went through closes the window. Otherwise it stays open behind the
    // offer, and the start waits.
    if (Till::Spend(repairdata, mend))
        BtnBack();
    else
        Till::Offer(repairdata, nullptr);
}

// The role is not mended, but then there is something to pay with.
void PanelGameRepair::BtnWatchVideo() {
    ADManager::instance->SetControlWatchVideo(WatchVideoType::修复免费金币, ADSite::载具修复, true,
                                              nullptr, false);
}

// Closed first: the start may open it again, for the other role.
void PanelGameRepair::BtnBack() {
    object.Hide();
    CheckRepairOther();
}

void PanelGameRepair::CheckRepairOther() const {
    // After the driver the vehicle is still to be looked at, so true is passed on; after the
    // vehicle it is false. PanelLevelGoal asks only on true, so refusing to mend the vehicle
    // cannot bring the question back.
    const bool wasDriver = roleType == RoleType::T_Sheep;
    if (PanelLevelGoalEndLess::bePanelActive())
        PanelLevelGoalEndLess::self->BtnStart(false, wasDriver);
    else if (PanelLevelGoal::bePanelActive())
        PanelLevelGoal::self->BtnStart(false, wasDriver);
}
