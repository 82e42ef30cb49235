/*
 * Translates between roles, their items and their pieces by plain arithmetic on item numbers. One
 * table gives each roster a run of role items and, where it has them, an equally long run of
 * pieces. A number outside these runs gives a Role with roleI -1.
 */
#include "core/ItemID.h"

#include "core/RoleName.h"

BIND_ENUM(RoleType, T_Sheep, T_Car, T_Pet)
BIND_ENUM(RoleName, 犀犀王, 朵可, 蓓蓓, 阿木木, 钢豆, 黄金棉铃仔)
BIND_ENUM(ItemEnum, NONE, Diamond, Coin, Physical, GameLevel, VIP1, VIP2, 犀犀王, 阿木木, 朵可,
          钢豆, 蓓蓓, Sheep6_HJZUB, Car1_JiPu, Car2_Moto, Car3_Tank, Car4_ZhanChe, Car5_XinJi,
          Car6_ZhanShen, 似鸡龙, 霸王龙, 机甲霸王龙, 锤臂豹, 晶蹄羚, 藤须猴, 砂盾獾, 绯羽雀,
          Partner6_HJYOQ, Debris1_Car_JP, Debris2_Car_MT, Debris3_Car_Tank, Debris4_Car_ZC,
          Debris5_Car_XJ, Debris6_Car_ZS, Debris6_似鸡龙, Debris6_霸王龙, Debris6_机甲霸王龙,
          Dadge1_犀犀王, Dadge2_阿木木, Dadge3_朵可, Dadge4_钢豆, Dadge5_蓓蓓, Dadge6_Sheep_HJZUB,
          Prop1_Card_Repair, Prop2_Card_CoinAdd, Prop3_Card_TimeAdd, Prop4_Card_DebrisAdd, 死亡复活,
          生命修复, 普通寻宝, 特殊寻宝, 幸运大转盘, Coin_10000, Coin_30000, 载具修复, 超级机甲合体,
          犀犀王大联盟, 犀犀王的礼物, 一键满级, Coin_60000, Coin_200000, Diamond_180, Diamond_360,
          Gift_DLB, Gift_001, 普通寻宝抽奖券, 神秘夺宝抽奖券, 幸运大转盘抽奖券, zazu合体, 元, 视频)

namespace {
struct Range {
    RoleType roleType;
    int first, last;
    int firstPiece;  // 0: there are none
};
// The rows have to stand in the order of RoleType's values, because GetRoleItemID and GetPiece use
// the type as an index. Vehicle 2 is item 22 and its piece is 42.
constexpr Range ranges[] = {
    {RoleType::T_Sheep, 10, 15, 60}, {RoleType::T_Car, 20, 28, 40}, {RoleType::T_Pet, 30, 35, 0}};
}  // namespace

// The index isn't checked: driver 6 would give 16, which lies beyond the drivers' items.
int ItemID::GetRoleItemID(RoleType roleType, int roleI) {
    return ranges[static_cast<int>(roleType)].first + roleI;
}

ItemEnum ItemID::GetRoleItemEnum(RoleType roleType, int roleI) {
    return static_cast<ItemEnum>(GetRoleItemID(roleType, roleI));
}

Role ItemID::GetRole(int itemId) {
    for (const Range& range : ranges)
        if (itemId >= range.first && itemId <= range.last)
            return {range.roleType, itemId - range.first};
    return {};
}

ItemEnum ItemID::GetPiece(ItemEnum role) {
    const auto [roleType, roleI] = GetRole(GetItemID(role));
    // For an item that is no role the type is the default T_Sheep, so this index is still valid.
    // The next line then answers NONE because of roleI.
    const int first = ranges[static_cast<int>(roleType)].firstPiece;
    return roleI < 0 || !first ? ItemEnum::NONE : static_cast<ItemEnum>(first + roleI);
}

Role ItemID::GetRoleOfPiece(int itemId) {
    for (const Range& range : ranges) {
        const int roleI = itemId - range.firstPiece;
        // Without the test of firstPiece, items 0 to 5 would pass as pieces of pets.
        if (range.firstPiece && roleI >= 0 && roleI <= range.last - range.first)
            return {range.roleType, roleI};
    }
    return {};
}
