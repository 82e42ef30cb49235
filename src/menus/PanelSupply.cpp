/*
 * Pauses the game at a supply station and sells either a role or a full repair. Open settles which
 * one it is and stays hidden when neither applies; beSupplyRepair and beRepairFree then steer
 * texts, buttons and clicks until OnHide clears them. ShowDetials fills the screen,
 * ShowButtonsSoon brings the buttons a little later, and OnFrame watches the animations whose end
 * frees the clicks or closes the panel. Repairs are paid through Till, roles are unlocked through
 * Data.
 */
#include "menus/PanelSupply.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/Pool.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/TimeScale.h"
#include "core/UDataSupport.h"
#include "engine/Settings.h"
#include "engine/screens/Image.h"
#include "engine/screens/Text.h"
#include "platform/TarvikManager.h"
#include "player/FollowC.h"
#include "player/Player.h"
#include "shop/ShowCostBtn.h"
#include "shop/Till.h"
#include "ui/PlaysOnce.h"
#include "ui/hud/GamePanel.h"
#include "ui/teach/PanelTeach.h"
#include "world/EndLessModeMgr.h"

BIND_RECORD(PanelSupply::SupplyRole) {
    FIELDS(itemEnum, waveBaseNum, waveFlag);
}
BIND(PanelSupply, PanelBase) {
    FIELDS(BeChangeBuyRole, ShowSupplyItem, ShowRepairWord, ShowBuyWord, roleLightAni);
    FIELDS(RewardTipWords, RepairTX, BuyTX, BgAni, repairRoleAni, BtnRepairTF, BtnBuyTF);
    FIELDS(btnBuyCost, btnRepair, btnBuy, btnGet, btnBack);
    FIELDS(SupplyItemIMGs, supplyRoleList, costOfWreck, costOfRepair, beRepairFree, repairCostNum);
}

namespace {
constexpr const char* freeRepairKey = "BeHasRepairFree";  // 1 once it is used up
constexpr int firstVehicle = 6;                           // among the pictures

// What is left of somebody's strength; all of it for one who is not there.
template <class Fighter>
float ShareOf(const Ref<Fighter>& fighter) {
    // A maxHp of 0 counts as unhurt too, which keeps the division below defined.
    if (!fighter || fighter->maxHp <= 0) return 1;
    return static_cast<float>(fighter->curHp) / static_cast<float>(fighter->maxHp);
}

float ShareOfDriver() {
    // The driver's HP are read from the saved data, unlike those of vehicle and pet. Without a
    // save he counts as unhurt.
    const Data::SavePlayer* const save =
        Data::self->GetSave(RoleType::T_Sheep, Data::self->curPlayerI);
    return save && save->MaxHp > 0 ? static_cast<float>(save->Hp) / static_cast<float>(save->MaxHp)
                                   : 1;
}

int Wave() {
    return EndLessModeMgr::Instance()->waveNum;
}

void HideAll(const List<Ref<Object>>& parts) {
    for (const Ref<Object>& part : parts) SetActive(part, false);
}
void HideAll(const List<Ref<Text>>& texts) {
    for (const Ref<Text>& text : texts) text->object.Hide();
}
void Write(const Ref<Text>& line, const std::string& text) {
    // ShowDetials has hidden these lines before, so a line that is written must also be shown
    // again.
    line->text = text;
    line->object.Show();
}
}  // namespace

void PanelSupply::OpenPanel() {
    if (Fetch("PanelEndLessSupply", 1)) self->Open();
}

void PanelSupply::OnCreate() {
    AddEventListener({btnRepair, btnBuy, btnGet, btnBack});
}

void PanelSupply::Open() {
    // A role that is due wins over damage, so no repair is offered on that visit. CheckBuyRole
    // also stores the role that ShowOffer and BtnBuy work with.
    const bool isOffer = CheckBuyRole();
    beSupplyRepair = !isOffer && CheckRepairRole();
    if (!isOffer && !beSupplyRepair) return;
    // Settled before the panel shows, as ShowRepair, ShowButtonsSoon and BtnRepair depend on it.
    beRepairFree = beSupplyRepair && Settings::GetInt(freeRepairKey) != 1;
    object.Show();
    ShowDetials();
    // Locks the buttons until OnFrame sees that BgAni has played.
    initAni = true;
    SoundEffectMgr::Play(&SoundEffectMgr::E_UpLV_Down);
}

bool PanelSupply::CheckRepairRole() const {
    // One share below 1 is enough; a missing vehicle or pet counts as 1 and asks for nothing.
    return ShareOfDriver() < 1 || ShareOf(Data::self->CurPlayer) < 1 || ShareOf(FollowC::self) < 1;
}

bool PanelSupply::CheckBuyRole() {
    if (!TarvikManager::GetInstance().beStationBuy) return false;
    // The order of the list matters, as the first role that fits is taken.
    for (const SupplyRole& offer : supplyRoleList) {
        const Role role = ItemID::GetRole(ItemID::GetItemID(offer.itemEnum));
        // With waveBaseNum 5 and waveFlag 3 the role is due at waves 5 and 17 (5 + 3 * 4), and not
        // in between.
        const bool isDue =
            Wave() == offer.waveBaseNum || Wave() == offer.waveBaseNum + offer.waveFlag * 4;
        // An entry that is no valid role or is already owned is passed over, so a later entry for
        // the same wave still has its chance.
        if (!isDue || role.roleI < 0 || GameDataSave::BeHas(offer.itemEnum)) continue;
        buyRoleType = role.roleType;
        buyRoleI = role.roleI;
        return true;
    }
    return false;
}

void PanelSupply::ShowDetials() {
    HideAll(RepairTX);
    HideAll(BuyTX);
    ShowRepairWord->SetActive(beSupplyRepair);
    ShowBuyWord->SetActive(!beSupplyRepair);
    ShowPicture(beSupplyRepair ? ShowRepair() : ShowOffer());
    ShowRewardTip();
}

int PanelSupply::ShowRepair() {
    const float vehicle = ShareOf(Data::self->CurPlayer), pet = ShareOf(FollowC::self);
    // The driver's damage doesn't enter the price. A vehicle at 0.3 and a pet at 0.5 average 0.4
    // and cost costOfWreck; without a pet, 0.3 and 1 average 0.65 and cost costOfRepair.
    repairCostNum = (vehicle + pet) / 2 < 0.5f ? costOfWreck : costOfRepair;
    // RepairTX 0 and 1 belong to the free repair, 2 to the paid one.
    if (beRepairFree) {
        Write(RepairTX[0], "装备破损，全部修复至满耐久？");
        RepairTX[1]->object.Show();
    } else {
        Write(RepairTX[2],
              "装备破损，是否花费" + std::to_string(repairCostNum) + "金币，全部修复至满耐久？");
    }
    // The vehicle is pictured unless the driver is hurt worse than it. A curCarI of 2 gives
    // picture 8, behind the six drivers.
    return ShareOfDriver() < vehicle ? Data::self->curPlayerI : Data::self->curCarI + firstVehicle;
}

// The price is what the role will be paid with.
int PanelSupply::ShowOffer() {
    UDataSupport& items = *UDataSupport::Instance;
    const std::string name = items.GetItemName(ItemID::GetRoleItemID(buyRoleType, buyRoleI));
    const CostDatas& price = RoleDataConfig::self->GetUnLockCost(buyRoleType, buyRoleI).buyRoleCost;
    Write(BuyTX[0], name + "，仅需" + std::to_string(price.costNum) +
                        items.GetItemName(ItemID::GetItemID(price.costItemEnum)) + "哦！");
    Write(BuyTX[1], name + "，超强助战！");
    btnBuyCost->SetShowCost(price.costItemEnum, static_cast<float>(price.costNum));
    return buyRoleType == RoleType::T_Sheep ? buyRoleI : buyRoleI + firstVehicle;
}

void PanelSupply::ShowPicture(int index) {
    // From picture to light: picture 4 has light 0, while picture 0 isn't listed and takes light
    // 3. As 3 is also the highest light in use, the one size check below covers the listed ones
    // too.
    static const std::map<int, int> lights{{1, 2}, {4, 0}, {5, 1}, {6, 1}, {11, 1}};
    constexpr int usualLight = 3;
    ShowSupplyItem->picture = SupplyItemIMGs[index];
    HideAll(roleLightAni);
    const auto own = lights.find(index);
    const int light = own == lights.end() ? usualLight : own->second;
    if (roleLightAni.Count() > usualLight) SetActive(roleLightAni[light], true);
}

void PanelSupply::ShowRewardTip() {
    HideAll(RewardTipWords);
    const int wave = Wave();
    const bool hasCar = GameDataSave::BeHas(ItemEnum::Car2_Moto);
    const bool hasDriver = GameDataSave::BeHas(ItemEnum::钢豆);
    const bool isDriverNext = wave > 10 && wave <= 20 && !hasDriver;
    // Up to wave 10 tip 1 shows while Car2_Moto is lacking, from 11 to 20 tip 2 while 钢豆 is
    // lacking, otherwise tip 0. At wave 8 with the vehicle owned it is tip 0, even if the driver
    // is lacking.
    RewardTipWords[wave <= 10 && !hasCar ? 1 : isDriverNext ? 2 : 0]->Show();
}

void PanelSupply::OnShow() {
    // OnHide lifts this pause again, so the two calls must stay paired.
    TimeScale::SetPause(true);
    beRepairRoleAni = false;
    for (const Ref<Object>& later :
         {Ref<Object>(repairRoleAni->object), btnBack, BtnRepairTF, BtnBuyTF})
        later->Hide();
    GamePanel::self->SetJoySticMove();
    Run(ShowButtonsSoon());
}

Sequence PanelSupply::ShowButtonsSoon() {
    co_await Data::self->GameDelayTime(0.8f);
    btnBack->Show();
    (beSupplyRepair ? BtnRepairTF : BtnBuyTF)->Show();
    // Comes last, when the button that is pointed at has appeared.
    if (beRepairFree) PointAtRepair(true);
}

void PanelSupply::OnHide() {
    TimeScale::SetPause(false);
    beSupplyRepair = beRepairFree = false;
}

void PanelSupply::OnFrame() {
    if (initAni && HasPlayed(BgAni)) initAni = false;
    if (!beRepairRoleAni || !HasPlayed(repairRoleAni)) return;
    // Cleared before the panel closes, so the end of a repair is handled once.
    beRepairRoleAni = false;
    repairRoleAni->object.Hide();
    SoundEffectMgr::Play(&SoundEffectMgr::E_Repair);
    exitPanel();
}

void PanelSupply::OnButtonClick(Object& go) {
    // Clicks are dropped while the opening or the repair animation runs, so a second repair can't
    // be paid for during the first.
    if (initAni || beRepairRoleAni) return;
    SoundEffectMgr::Play(&SoundEffectMgr::E_Btn_Back);
    if (btnRepair == &go) BtnRepair();
    // Both buttons buy the same role, and neither does anything while a repair is on offer.
    if (!beSupplyRepair && (btnBuy == &go || btnGet == &go)) BtnBuy();
    if (btnBack == &go) exitPanel();
}

void PanelSupply::BtnBack() {
    // Keeps the same lock for a call that doesn't come through OnButtonClick.
    if (!initAni && !beRepairRoleAni) exitPanel();
}

void PanelSupply::exitPanel() {
    object.Hide();
    PointAtRepair(false);
}

void PanelSupply::PointAtRepair(bool show) {
    const Ref<PanelTeach> teach = PanelTeach::GetPanel();
    if (teach)
        teach->SetFreeTeach(show ? btnRepair : nullptr, {}, show, TeachFingerDic::F_RightDown);
}

void PanelSupply::BtnRepair() {
    if (beRepairFree) {
        // The key is stored in one group with the repair itself. From then on Open finds 1 and the
        // next repair costs coins.
        const Settings::Group together;
        Settings::SetInt(freeRepairKey, 1);
        Settings::Save();
        RepairAll();
    } else {
        const CostDatas price{ItemEnum::Coin, repairCostNum, ItemEnum::生命修复, 1};
        // When the coins can't be spent, the till makes its offer and this returns early, so the
        // button stays and no repair animation starts.
        if (!Till::Spend(price, [this] { RepairAll(); })) return Till::Offer(price, nullptr);
    }
    PointAtRepair(false);
    beRepairRoleAni = true;
    BtnRepairTF->Hide();
    repairRoleAni->object.Show();
    SoundEffectMgr::Play(&SoundEffectMgr::E_UpLV_Ani);
}

void PanelSupply::RepairAll() {
    Data& data = *Data::self;
    const Ref<Player> hero = data.CurPlayer;
    const Ref<FollowC> pet = FollowC::self;
    hero->curHp = hero->maxHp;
    hero->SetHpInit(false);
    // A dead pet is revived before its HP are filled, so the full HP set below are the last word.
    if (pet && pet->isDead) pet->Relife();
    if (pet) {
        pet->curHp = pet->maxHp;
        pet->SetHpInit();
    }
    data.UpdateGamePlayRoleHp();  // the driver's too
    // Saved after hero, pet and driver have their HP back, so the save doesn't keep the old
    // damage.
    data.SetSaveData();
    // The glow is mere decoration; without a RepairAni the repair is already complete here.
    if (!data.RepairAni) return;
    const auto glow = [&](Object& who) {
        data.objectPool->SetSpawn(data.RepairAni, who.Position(), {}, who);
    };
    glow(hero->object);
    if (pet) glow(pet->object);
}

void PanelSupply::BtnBuy() {
    const Ref<PanelSupply> panel = *this;
    // The panel closes inside the action handed over and not after the call, so it stays open
    // until that action runs.
    Data::self->unLockGameRoleBuy(
        buyRoleType, buyRoleI,
        [panel] {
            if (panel->BeChangeBuyRole) {
                SoundEffectMgr::Play(&SoundEffectMgr::E_BuyChange);
                Data::self->UpdateGamePlayRoleHp();
            }
            panel->exitPanel();
        },
        nullptr);
}
