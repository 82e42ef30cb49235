// What Data and GameDataSave do to the roster: unlocking and raising roles, keeping their HP
// records in step, and making their models.
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/SoundEffectMgr.h"
#include "core/UDataSupport.h"
#include "engine/Numbers.h"
#include "garage/MenuModels.h"
#include "garage/PanelCarport.h"
#include "garage/PanelSelectPlane.h"
#include "garage/RosterScreens.h"
#include "menus/PanelGameFail.h"
#include "menus/PanelGameSuccess.h"
#include "menus/PanelLevelGoal.h"
#include "menus/PanelLevelGoalEndLess.h"
#include "player/Driver.h"
#include "player/FollowC.h"
#include "player/Player_CarAndRobot.h"
#include "player/Vehicle.h"
#include "shop/PaymentConfig.h"
#include "shop/Till.h"
#include "shop/UPay.h"
#include "ui/UiMgr.h"
#include "ui/float/PanelShowTips.h"
#include "world/CameraMgr.h"

namespace {
// Lets callers pass nullptr when they have nothing to add, as the buttons do.
void Call(const Data::Action& action) {
    if (action) action();
}

bool IsAtHighestLevel(RoleType roleType, int roleI) {
    // At or above, so a level beyond the table's maximum also counts as the highest.
    return GameDataSave::GetLevel(roleType, roleI) >=
           RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
}

// A role's price, with what it pays for: the role itself, or a level of it.
CostDatas PriceOf(CostDatas price, RoleType roleType, int roleI, int countOrLevel) {
    // Works on its own copy, so the configured price stays as it is. For a level, countOrLevel is
    // the level to be reached, not the number of steps: from 3 to 4 it is 4.
    price.buyItemId = ItemID::GetRoleItemEnum(roleType, roleI);
    price.buyNums = countOrLevel;
    return price;
}

// Where roles are offered beside a level, a better one is chosen at once.
void ChooseWhenOffered(RoleType roleType, int roleI) {
    if (!PanelLevelGoal::bePanelActive() && !PanelLevelGoalEndLess::bePanelActive() &&
        !PanelGameSuccess::bePanelActive() && !PanelGameFail::bePanelActive())
        return;
    Data& data = *Data::self;
    if (!data.GetSave(roleType, roleI)) return;  // the garage has no place for it
    // Better means a higher index: with 4 chosen, getting 2 changes nothing, while getting 6
    // chooses 6. The same holds for cars.
    if (roleType == RoleType::T_Sheep) data.curPlayerI = std::max(data.curPlayerI, roleI);
    if (roleType == RoleType::T_Car) data.curCarI = std::max(data.curCarI, roleI);
}

// Celebrated where the player sees it; elsewhere it is heard. What has come to the turntable shows
// off.
void Welcome(RoleType roleType) {
    if (!RosterScreens::AreOpen()) return SoundEffectMgr::Play(&SoundEffectMgr::E_LotteryGet);
    UiMgr::self->panelShowTips->ShowNewRole();
    if (roleType == RoleType::T_Car && PanelSelectPlane::bePanelActive())
        PanelCarport::self->SetShowSpeicalAnima(false);
}
}  // namespace

// Takes no payment itself; it is what runs once the role has been earned or paid for. The item is
// booked first because the HP record is worked out from the role's level, and the choice is made
// before ShowUpdateUI so that the refreshed screens can already show it.
void GameDataSave::BuyRole(RoleType roleType, int roleI) {
    BuyItem(ItemID::GetRoleItemID(roleType, roleI));
    Data::self->UpdateLvRoleHp(roleType, roleI, false);
    ChooseWhenOffered(roleType, roleI);
    Data::self->ShowUpdateUI();
    Welcome(roleType);
}

void Data::unLockGameRoleBuy(RoleType roleType, int roleI, Action successAction, Action) {
    if (GameDataSave::BeHas(roleType, roleI)) return;
    const CostDatas price = RoleDataConfig::self->GetUnLockCost(roleType, roleI).buyRoleCost;
    // Everything is captured by value, since the callback may run after this method has returned.
    // The caller's action comes last, when the role is already in the roster.
    Till::Pay(PriceOf(price, roleType, roleI, 1), [=] {
        GameDataSave::BuyRole(roleType, roleI);
        Call(successAction);
    });
}

void Data::upLVGameRoleBuy(RoleType roleType, int roleI, bool beFree, Action successAction,
                           Action) {
    if (IsAtHighestLevel(roleType, roleI)) return;
    // Shared by both ways, so a free level and a paid one have the same effect; only the payment
    // is skipped.
    const auto raise = [=, this] {
        UPRoleLv(roleType, roleI, false);
        Call(successAction);
    };
    if (beFree) return raise();
    const int next = GameDataSave::GetLevel(roleType, roleI) + 1;
    const CostDatas price = RoleDataConfig::self->GetUpLvCost(roleType, roleI);
    Till::Pay(PriceOf(price, roleType, roleI, next), raise, UPayReason::升级物品);
}

void Data::maxLVGameRoleBuy(RoleType roleType, int roleI, Action successAction, Action) {
    if (IsAtHighestLevel(roleType, roleI)) return;
    const auto raise = [=, this] {
        UPRoleLv(roleType, roleI, true);
        Call(successAction);
    };
    const CostDatas price = RoleDataConfig::self->_maxLevelCost;
    // Real money goes through UPay, which reports the outcome, and only a purchase that went
    // through raises the role. Any other price is settled by Till, with the highest level as the
    // one paid for.
    if (price.costItemEnum == ItemEnum::元)
        return UPay::self->BuyTopLevel(ItemID::GetRoleItemID(roleType, roleI), [=](bool isBought) {
            if (isBought) raise();
        });
    const int highest = RoleDataConfig::self->GetRoleMaxLevel(roleType, roleI);
    Till::Pay(PriceOf(price, roleType, roleI, highest), raise, UPayReason::升级物品);
}

void Data::UPRoleLv(RoleType roleType, int roleI, bool beMax) {
    // Asked again although the buying methods have asked: by the time a payment is settled the
    // level may have changed.
    if (IsAtHighestLevel(roleType, roleI)) return;
    if (beMax)
        GameDataSave::AddMaxLevel(roleType, roleI);
    else
        GameDataSave::AddLevel(roleType, roleI);
    // Must follow the new level, which it reads back to find the new maximum.
    UpdateLvRoleHp(roleType, roleI, true);
    ShowUpdateUI();
}

void Data::UpdateLvRoleHp(RoleType roleType, int roleI, bool beUpLv) {
    SavePlayer* const save = GetSave(roleType, roleI);
    // A role without a record has no HP to keep in step, so nothing is written or announced.
    if (!save) return;
    const int level = GameDataSave::GetLevel(roleType, roleI);
    // With a record of 60 of 100 HP and a new maximum of 130, the gain is 30 and the record
    // becomes 90 of 130: 40 are missing, as before.
    const int gain = GameDataSave::GetRoleMaxHp(roleType, roleI, level) - save->MaxHp;
    save->MaxHp += gain;
    // What was missing stays missing.
    save->Hp = level == 1 ? save->MaxHp : save->Hp + gain;
    if (beUpLv && UiMgr::self && UiMgr::self->panelShowTips)
        UiMgr::self->panelShowTips->ShowRoleUpLvAni(level ==
                                                    RoleDataConfig::levelOfAdvancement + 1);
    GameDataSave::SaveRoleProperty();
}

// Carries HP from the level back into the records. The chosen driver is refilled, while the chosen
// car keeps the damage it took: no live vehicle means 0, and one with another id leaves the record
// untouched.
void Data::UpdateGamePlayRoleHp() {
    if (GameDataSave::BeHas(RoleType::T_Sheep, curPlayerI))
        _savePlayers[curPlayerI].Hp = _savePlayers[curPlayerI].MaxHp;
    if (GameDataSave::BeHas(RoleType::T_Car, curCarI)) {
        SavePlayer& save = _saveCar[curCarI];
        // After a trial swap the live vehicle is another one.
        if (!CurCar)
            save.Hp = 0;
        else if (CurCar->id == curCarI)
            save.Hp = std::clamp(CurCar->curHp, 0, std::max(save.MaxHp, 0));
    }
    GameDataSave::SaveRoleProperty();
}

void Data::ShowUpdateUI() {
    RosterScreens::Refresh();
}

Ref<Object> Data::CreatModel(int index, Vector3 position, RoleType roleType, bool beUI) {
    const PlayerProperty& row = GetProperty(roleType, index);
    const std::string& folder = OfRoster(roleType, DriverPath, VehiclePath, PetPath);
    const std::string menuFolder = roleType == RoleType::T_Pet ? "Pet/UIPet/" : "";
    // A role without a menu model of its own gets the plain one; the names below are only used
    // when there is something to load.
    if (beUI && row._uiModel.empty()) return MenuModels::Plain(roleType, index, position);
    // In menus only pets have a folder put before the name; for the others _uiModel is the whole
    // path.
    const Ref<Object> model =
        Resources::Template(beUI ? menuFolder + row._uiModel : folder + row._gamePlayModel);
    return model ? Object::Copy(model, position, {}) : nullptr;
}

// The offer to try the car that turns into a robot, in the middle of a level.
void Data::CreatNewPlane(int id) {
    if (id != carThatTurnsIntoRobot || !CurPlayer) return;
    const Ref<Player> old = CurPlayer;
    const Ref<Object> model = CreatModel(id, old->object.Position(), RoleType::T_Car, false);
    const Ref<Player_CarAndRobot> forms = model ? model->Get<Player_CarAndRobot>() : nullptr;
    // Checked before CurPlayer is touched, so if the model cannot be made the player keeps the old
    // vehicle.
    if (!forms) return;
    CurPlayer = forms->playerCar;
    CurPlayer->SetDriverObj(old->driverObj());
    CurPlayer->driver = old->driver;
    CurPlayer->driver->SetVehicle(CurPlayer);
    CurPlayer->driverObj()->SetParent(CurPlayer->playerPos, false);
    forms->playerRobort->SetDriverPosInVehicle(CurPlayer->driver->_roleName);
    // The pose is reset after the change of parent, since these values are relative to playerPos.
    CurPlayer->driverObj()->SetLocalPosition(Vector3::zero);
    CurPlayer->driverObj()->SetLocalRotation({});
    CurPlayer->driverObj()->SetLocalScale(Vector3::one);
    // Both forms are marked, as the player may change from one to the other during the trial.
    for (const Ref<Player>& form : {CurPlayer, Ref<Player>(forms->playerRobort)})
        form->isComeEnd = form->IsShiYong = true;
    if (FollowC::self) FollowC::self->player = CurPlayer;
    if (CameraMgr::self) CameraMgr::self->SetFollowTarget(CurPlayer->object);
    // Comes last: the driver, camera and follower have already been moved to the new vehicle and
    // no longer depend on the old one.
    old->object.Destroy();
}

// Expects type, item and number, in that order. If one is missing or is not a number, the result
// is an empty text and nothing is granted.
std::string Data::ShowKeyAchieve(const List<std::string>& data) {
    int type = 0, itemId = 0, num = 0;
    for (const auto& [place, number] :
         {std::pair(0, &type), std::pair(1, &itemId), std::pair(2, &num)})
        if (data.Count() <= place || !ParseNumber(data[place], *number)) return "";
    constexpr int unlocksChapters = 3;
    if (type != unlocksChapters) return PaymentConfig::GetItemBuyBack(itemId, num);
    if (itemId == -1) num = ChapterMaxNum;
    // An itemId of -1 opens everything up to ChapterMaxNum. With 1 the progress must lie more than
    // two below num: at 5 passed, 7 adds nothing and 8 does. The text is returned either way.
    if (itemId == -1 || (itemId == 1 && GameDataSave::GetPassChapterI() + 2 < num))
        GameDataSave::AddPassChapterI(num, true);
    return "解锁到第" + std::to_string(num) + "关";
}

// Searches downwards for the highest index owned. Index 0 is the answer when nothing above it is
// owned, without asking whether 0 itself is.
int Data::GetRoleILock(RoleType roleType) const {
    int roleI = (roleType == RoleType::T_Sheep ? MaxPlayer : MaxCar) - 1;
    while (roleI > 0 && !GameDataSave::BeHas(roleType, roleI)) --roleI;
    return roleI;
}

void Data::SetBuyDebrisOrDeage(int itemID, int count, Action successAction) {
    for (const PaymentData& way : PaymentConfig::GetPayItem(itemID, count, UDealPayReason::购买)) {
        // Ways of this type are passed over; the first other one is used and the rest are ignored.
        // If none is left, nothing is spent or granted.
        if (way.payType == UPayType::计费点) continue;
        const CostDatas price{static_cast<ItemEnum>(way.payItemId), static_cast<int>(way.payPrice),
                              static_cast<ItemEnum>(itemID), count};
        const auto grant = [=, this] {
            UDataSupport::Instance->AddItemCount(itemID, count);
            ShowUpdateUI();
            Call(successAction);
        };
        Till::Spend(price, grant);
        return;
    }
}

int Data::GetPayChargeID(int payItemID, int needNum) {
    constexpr int mostForSmallPack = 59999;
    // Diamonds have a single pack whatever the need. Any other item is treated as coins, where
    // 59999 still gets the small pack and 60000 the large one.
    if (payItemID == ItemID::GetItemID(ItemEnum::Diamond))
        return ItemID::GetItemID(ItemEnum::Diamond_180);
    return ItemID::GetItemID(needNum > mostForSmallPack ? ItemEnum::Coin_200000
                                                        : ItemEnum::Coin_60000);
}
