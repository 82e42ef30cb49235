// The roster's rows and price tables: what a role costs, how far it can be raised, and how strong
// it is at a level.
#pragma once

#include <optional>

#include "core/Prices.h"
#include "core/RoleType.h"
#include "engine/Component.h"

enum class StarLV { B级 = 0, A级 = 1, S级 = 2, SS级 = 3 };

struct RoleData {
    int GetStarLV() const;  // one grade higher once it is advanced
    std::string GetName() const;
    int GetAttack(int lv) const;
    int GetFight(int lv) const;  // combat power
    int GetMaxLV() const { return MaxLevel; }

    ItemEnum itemEnum = ItemEnum::NONE;
    int MaxLevel = 0;
    StarLV starLv = StarLV::B级;
    int upStageLV = 0;           // above this level it counts as advanced
    List<std::string> nameByLV;  // name pictures before and after that
    float fightMulitpleWithHp = 0, fightMulitpleWithAttack = 0;
    RoleCost buyCostData;

    // The attack of its tuning row.
    int baseAttack = 0, attackWithLevel = 0, attackWithLevel1 = 0;
    // By its place in the roster.
    RoleType roleType = RoleType::T_Sheep;
    int roleI = 0, roleItemID = 0;

  private:
    bool IsAdvanced() const;
};

class RoleDataConfig : public Component {
  public:
    static Ref<RoleDataConfig> self;
    // A driver pays for the step above this level in badges.
    static constexpr int levelOfAdvancement = 10;

    const RoleData& GetRoleData(RoleType roleType, int roleI) const;
    int GetRoleMaxLevel(RoleType roleType, int roleI) const;
    const RoleCost& GetUnLockCost(RoleType roleType, int roleI) const;
    CostDatas GetUpLvCost(RoleType roleType, int roleI) const;  // of the next level
    int getRoleAttack(RoleType roleType, int roleI, int lv) const;
    int getRoleFight(RoleType roleType, int roleI, int lv) const;
    int GetStarLV(RoleType roleType, int roleI) const;
    // For the percent of durability that is left; none when nothing needs repair.
    std::optional<CostDatas> getRepairCost(int percent, RoleType roleType) const;
    float GetRabbitCDTime(int lv, int roleI) const;
    // Videos watched towards a role.
    int GetRoleWatchVideoTimes(RoleType roleType, int roleI) const;
    void AddRoleWatchVideoTimes(RoleType roleType, int roleI);

    void OnCreate() override;
    void OnFirstFrame() override { self = *this; }

    List<RepairCostData> repairCost;  // from the highest percent down; the last two are for 0
    List<CostDatas> sheepUpLvCost, carUpLvCost, panterUpLvCost;  // by level
    CostDatas _maxLevelCost;
    // From the roles' files.
    List<CostDatas> sheepUpLevelCost;  // of the advancement, by driver
    List<RoleData> sheepsDataConfig, carsDataConfig, rabbitsDataConfig;

  private:
    const List<RoleData>& Rows(RoleType roleType) const;
};
