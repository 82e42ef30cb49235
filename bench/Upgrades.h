// How strong a player is who comes to a chapter without having paid or played twice.
#pragma once

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "world/ChapterMgr.h"

// What the chapters before this one have paid, and what became of it.
struct Purse {
    int coins = 0, diamonds = 0;
    int repairs = 0, levels = 0;           // coins that were spent on them
    int badges = 0;                        // the diamonds that they cost
    int vehicle = 0, driver = 0, pet = 0;  // their levels
};

// Spends what the chapters before this one pay, in the order in which they pay it. Each time the
// vehicle is mended first. Then whatever is cheapest of driver, vehicle and pet is raised by a
// level, until nothing is left that the coins would pay for: so all three grow together, as prices
// suggest.
class Upgrades {
  public:
    // Another vehicle than the jeep is a present, and raised in its place.
    static Purse BuyFor(int chapter, int car) {
        Purse purse;
        GameDataSave::ReadGameData();
        RoleDataConfig::self->PrepareRows();
        if (!GameDataSave::BeHas(RoleType::T_Car, car)) GameDataSave::BuyRole(RoleType::T_Car, car);
        Data::self->curCarI = car;
        for (int won = 0; won < chapter; ++won) {
            const int coins = ChapterMgr::self->getChapterRewardCoins(won);
            UDataSupport::Instance->AddCoin(coins);
            purse.coins += coins;
            const GameItemData pieces = ChapterMgr::self->getChapterRewardDebris(won);
            if (pieces.itemNum > 0)
                UDataSupport::Instance->AddItemCount(ItemID::GetItemID(pieces.itemEnum),
                                                     pieces.itemNum);
            const int diamonds = ChapterMgr::self->getChapterRewardDiamond(won);
            UDataSupport::Instance->AddDiamond(diamonds);
            purse.diamonds += diamonds;
            GameDataSave::AddPassChapterI(won + 2, true);
            const int earned = Count(ItemEnum::Coin);
            Pay(*RoleDataConfig::self->getRepairCost(usualWear, RoleType::T_Car));
            const int mended = Count(ItemEnum::Coin);
            while (RaiseCheapest()) {
            }
            purse.repairs += earned - mended;
            purse.levels += mended - Count(ItemEnum::Coin);
        }
        purse.badges = purse.diamonds - Count(ItemEnum::Diamond);
        purse.vehicle = GameDataSave::GetLevel(RoleType::T_Car, car);
        purse.driver = GameDataSave::GetLevel(RoleType::T_Sheep, 0);
        purse.pet = GameDataSave::GetLevel(RoleType::T_Pet, 0);
        return purse;
    }

  private:
    static constexpr int usualWear = 50;  // percent of the HP that a level leaves

    static int Count(ItemEnum item) {
        return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(item));
    }
    static bool CanPay(const CostDatas& price) {
        return Count(price.costItemEnum) >= price.costNum;
    }
    static void Pay(const CostDatas& price) {
        UDataSupport::Instance->UseItemCount(ItemID::GetItemID(price.costItemEnum), price.costNum);
    }
    // The badges that a driver needs above the tenth level come with chapters, or for diamonds.
    static void BuyMissingPieces(const CostDatas& price) {
        const int item = ItemID::GetItemID(price.costItemEnum);
        if (price.costItemEnum == ItemEnum::Coin) return;
        const int missing = price.costNum - Count(price.costItemEnum);
        for (int i = 0; i < missing; ++i) Data::self->SetBuyDebrisOrDeage(item, 1, nullptr);
    }
    static bool RaiseCheapest() {
        std::optional<Role> best;
        int least = 0;
        for (const auto [role, i] : {Role{RoleType::T_Car, Data::self->curCarI},
                                     Role{RoleType::T_Sheep, 0}, Role{RoleType::T_Pet, 0}}) {
            const RoleDataConfig& roles = *RoleDataConfig::self;
            const CostDatas price = roles.GetUpLvCost(role, i);
            BuyMissingPieces(price);
            const bool isDone = GameDataSave::GetLevel(role, i) >= roles.GetRoleMaxLevel(role, i);
            if (isDone || !CanPay(price) || (best && price.costNum >= least)) continue;
            best = Role{role, i};
            least = price.costNum;
        }
        if (!best) return false;
        const auto [role, i] = *best;
        Pay(RoleDataConfig::self->GetUpLvCost(role, i));
        GameDataSave::AddLevel(role, i);
        Data::self->UpdateLvRoleHp(role, i, false);
        return true;
    }
};
