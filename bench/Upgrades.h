// How strong a player is who comes to a chapter without having paid or played twice.
#pragma once

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleDataConfig.h"
#include "core/UDataSupport.h"
#include "world/ChapterMgr.h"

// Spends what the chapters before this one pay, in the order in which they pay it. Each time the
// jeep is mended first. Then whatever is cheapest of driver, jeep and pet is raised by a level,
// until nothing is left that the coins would pay for: so all three grow together, as prices
// suggest.
class Upgrades {
  public:
    static void BuyFor(int chapter) {
        GameDataSave::ReadGameData();
        RoleDataConfig::self->PrepareRows();
        for (int won = 0; won < chapter; ++won) {
            UDataSupport::Instance->AddCoin(ChapterMgr::self->getChapterRewardCoins(won));
            const GameItemData pieces = ChapterMgr::self->getChapterRewardDebris(won);
            if (pieces.itemNum > 0)
                UDataSupport::Instance->AddItemCount(ItemID::GetItemID(pieces.itemEnum),
                                                     pieces.itemNum);
            UDataSupport::Instance->AddDiamond(ChapterMgr::self->getChapterRewardDiamond(won));
            GameDataSave::AddPassChapterI(won + 2, true);
            Pay(*RoleDataConfig::self->getRepairCost(usualWear, RoleType::T_Car));
            while (RaiseCheapest()) {
            }
        }
    }

  private:
    static constexpr int usualWear = 50;  // percent of the HP that a level leaves

    static bool CanPay(const CostDatas& price) {
        return UDataSupport::Instance->GetItemCount(ItemID::GetItemID(price.costItemEnum)) >=
               price.costNum;
    }
    static void Pay(const CostDatas& price) {
        UDataSupport::Instance->UseItemCount(ItemID::GetItemID(price.costItemEnum), price.costNum);
    }
    // The badges that a driver needs above the tenth level come with chapters, or for diamonds.
    static void BuyMissingPieces(const CostDatas& price) {
        const int item = ItemID::GetItemID(price.costItemEnum);
        if (price.costItemEnum == ItemEnum::Coin) return;
        const int missing = price.costNum - UDataSupport::Instance->GetItemCount(item);
        for (int i = 0; i < missing; ++i) Data::self->SetBuyDebrisOrDeage(item, 1, nullptr);
    }
    static bool RaiseCheapest() {
        std::optional<RoleType> best;
        int least = 0;
        for (const RoleType role : {RoleType::T_Car, RoleType::T_Sheep, RoleType::T_Pet}) {
            const RoleDataConfig& roles = *RoleDataConfig::self;
            const CostDatas price = roles.GetUpLvCost(role, 0);
            BuyMissingPieces(price);
            const bool isDone = GameDataSave::GetLevel(role, 0) >= roles.GetRoleMaxLevel(role, 0);
            if (isDone || !CanPay(price) || (best && price.costNum >= least)) continue;
            best = role;
            least = price.costNum;
        }
        if (!best) return false;
        Pay(RoleDataConfig::self->GetUpLvCost(*best, 0));
        GameDataSave::AddLevel(*best, 0);
        Data::self->UpdateLvRoleHp(*best, 0, false);
        return true;
    }
};
