/*
 * Builds the roster from the roles' sheets and answers what a role costs and how strong it is.
 * OnCreate fills a list of rows for each role type, and most questions go through GetRoleData to
 * the row. A row knows its own type and place, so it can ask GameDataSave for the role's level and
 * Data for its tuning. Prices of levels and repairs come from tables in this component's own data.
 */
#include "core/RoleDataConfig.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/ItemID.h"
#include "core/RoleSheet.h"
#include "core/UPlayerUtils.h"

BIND_ENUM(StarLV, B级, A级, S级, SS级)
BIND_RECORD(RoleData) {
    FIELDS(itemEnum, MaxLevel);
    FIELDS(starLv, upStageLV, nameByLV);
    FIELDS(fightMulitpleWithHp, fightMulitpleWithAttack, buyCostData);
}
BIND(RoleDataConfig, Component) {
    FIELDS(repairCost, sheepUpLvCost, carUpLvCost);
    FIELDS(panterUpLvCost, sheepUpLevelCost);
    FIELDS(sheepsDataConfig, carsDataConfig, rabbitsDataConfig, _maxLevelCost);
}

Ref<RoleDataConfig> RoleDataConfig::self;

namespace {
// The place in the roster is part of the saved key, so moving a role to another place would give
// it the videos watched for another one.
std::string VideoKey(RoleType roleType, int roleI) {
    return "WatchVideo_" + values::Write(&roleType, values::TypeOf<RoleType>()) + "_" +
           std::to_string(roleI);
}

List<RoleData> RowsOf(RoleType roleType) {
    List<RoleData> rows;
    for (const Ref<RoleSheet>& sheet : RoleSheet::All(roleType)) {
        // A place without a sheet still gets an empty row, or those after it would move down: with
        // sheets at 0 and 2, the latter must stay row 2.
        RoleData row = sheet ? sheet->roster : RoleData();
        row.roleType = roleType;
        row.roleI = rows.Count();
        row.roleItemID = ItemID::GetRoleItemID(roleType, row.roleI);
        if (sheet) {
            row.baseAttack = sheet->tuning.BaseDamage;
            row.attackWithLevel = sheet->tuning.DamageAddWithLevel;
            row.attackWithLevel1 = sheet->tuning.DamageAddWithLevel2;
        }
        rows.Add(row);
    }
    return rows;
}
}  // namespace

// With upStageLV 10, level 10 is not advanced yet and level 11 is.
bool RoleData::IsAdvanced() const {
    return GameDataSave::GetLevel(roleType, roleI) > upStageLV;
}

int RoleData::GetStarLV() const {
    return static_cast<int>(starLv) + (IsAdvanced() ? 1 : 0);
}
std::string RoleData::GetName() const {
    // An advanced role needs two names in its list.
    return nameByLV[IsAdvanced() ? 1 : 0];
}

// With base 100, steps 5 and 8 and upStageLV 10, level 12 gives 100 + 50 + 16 = 166. Up to
// upStageLV the second part is 0.
int RoleData::GetAttack(int lv) const {
    const int first = std::min(lv, upStageLV);
    return baseAttack + first * attackWithLevel + (lv - first) * attackWithLevel1;
}

// Needs Data::self. With weights 2 for attack and 0.5 for HP, an attack of 166 and 501 HP give
// 582.5, cut to 582.
int RoleData::GetFight(int lv) const {
    const PlayerProperty& row = Data::self->GetProperty(roleType, roleI);
    const int hp = row.BaseHp + lv * row.HpAddWithLevel;
    return static_cast<int>(fightMulitpleWithAttack * static_cast<float>(GetAttack(lv)) +
                            fightMulitpleWithHp * static_cast<float>(hp));
}

void RoleDataConfig::OnCreate() {
    sheepsDataConfig = RowsOf(RoleType::T_Sheep);
    carsDataConfig = RowsOf(RoleType::T_Car);
    rabbitsDataConfig = RowsOf(RoleType::T_Pet);
    sheepUpLevelCost = RoleSheet::Column(RoleType::T_Sheep, &RoleSheet::advancement);
}

const List<RoleData>& RoleDataConfig::Rows(RoleType roleType) const {
    return OfRoster(roleType, sheepsDataConfig, carsDataConfig, rabbitsDataConfig);
}

const RoleData& RoleDataConfig::GetRoleData(RoleType roleType, int roleI) const {
    return Rows(roleType)[roleI];
}
int RoleDataConfig::GetRoleMaxLevel(RoleType roleType, int roleI) const {
    return GetRoleData(roleType, roleI).MaxLevel;
}
const RoleCost& RoleDataConfig::GetUnLockCost(RoleType roleType, int roleI) const {
    return GetRoleData(roleType, roleI).buyCostData;
}
int RoleDataConfig::getRoleAttack(RoleType roleType, int roleI, int lv) const {
    return GetRoleData(roleType, roleI).GetAttack(lv);
}
int RoleDataConfig::getRoleFight(RoleType roleType, int roleI, int lv) const {
    return GetRoleData(roleType, roleI).GetFight(lv);
}
int RoleDataConfig::GetStarLV(RoleType roleType, int roleI) const {
    return GetRoleData(roleType, roleI).GetStarLV();
}

CostDatas RoleDataConfig::GetUpLvCost(RoleType roleType, int roleI) const {
    const List<CostDatas>& prices = OfRoster(roleType, sheepUpLvCost, carUpLvCost, panterUpLvCost);
    // The price at an index is for the step above that level. Beyond the table the last price
    // stays: with 20 prices, level 25 takes index 19. The table must not be empty.
    const int level = std::min(GameDataSave::GetLevel(roleType, roleI), prices.Count() - 1);
    // The level was limited above, so this price is found only if the drivers' table has more than
    // ten entries.
    if (roleType == RoleType::T_Sheep && level == levelOfAdvancement)
        return sheepUpLevelCost[roleI];
    return prices[level];
}

std::optional<CostDatas> RoleDataConfig::getRepairCost(int percent, RoleType roleType) const {
    const auto price = [](const RepairCostData& row) {
        return CostDatas{.costItemEnum = row.itemEnum, .costNum = row.costNum};
    };
    // The case of 0 below looks at the last two rows, so there must be two.
    if (percent == 100 || repairCost.Count() < 2) return std::nullopt;
    if (percent == 0)
        return price(repairCost[repairCost.Count() - (roleType == RoleType::T_Car ? 2 : 1)]);
    // Takes the first row below the percent, which is the nearest only because they descend. With
    // rows 75, 50, 25, 0, 0, a percent of 60 takes row 50, and exactly 50 takes row 25.
    for (const RepairCostData& row : repairCost)
        if (row.repairPercent < percent) return price(row);
    return std::nullopt;
}

float RoleDataConfig::GetRabbitCDTime(int lv, int roleI) const {
    return Data::self->PlayerPropertys[roleI].GetSummonCd(lv);
}

int RoleDataConfig::GetRoleWatchVideoTimes(RoleType roleType, int roleI) const {
    return UPlayerUtils::GetInt(VideoKey(roleType, roleI), 0);
}
void RoleDataConfig::AddRoleWatchVideoTimes(RoleType roleType, int roleI) {
    UPlayerUtils::Save(VideoKey(roleType, roleI), GetRoleWatchVideoTimes(roleType, roleI) + 1);
}
