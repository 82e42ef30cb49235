/*
 * Draws the prizes of a treasure hunt. A single prize comes from the normal rows, where the very
 * first hunt takes row 0; several come from the special rows, with the fixed row at a drawn place.
 * Prize then turns a row into an item and its number.
 */
#include "shop/LuckyData.h"

#include "core/GameDataSave.h"
#include "engine/Random.h"
#include "engine/Settings.h"

BIND(LuckyData, Component) {
    FIELDS(costLuckyDatas, nomalRewardDatas, specialRewardDatas, fixRewardDatas);
}

namespace {
constexpr const char* firstKey = "beGetNomalRewardData";  // the first normal hunt was made

const RewardDatas& Choose(const List<RewardDatas>& rows, int lowest) {
    int sum = 0;
    for (const RewardDatas& row : rows) sum += row.percent;
    const int chance = Random::game.Below(lowest, sum);
    sum = 0;
    // With percents of 20, 30 and 50 the running sums are 20, 50 and 100, so a chance of 35 passes
    // the first row and takes the second.
    for (const RewardDatas& row : rows)
        if (chance < (sum += row.percent)) return row;
    return rows[0];
}

const RewardDatas& ChooseNormal(const List<RewardDatas>& rows) {
    if (Settings::GetText(firstKey, "0") == "1") return Choose(rows, 1);
    Settings::SetText(firstKey, "1");
    Settings::Save();
    return rows[0];
}

GameItemData Prize(const RewardDatas& row) {
    const List<ItemEnum> items = GameDataSave::OfUse(row.getItemId);
    // The remainder picks among several items: a draw of 67 with three items gives index 1.
    const int chosen = items.Count() > 1 ? Random::game.Below(60, 80) % items.Count() : 0;
    return {items[chosen], row.rewardNums};
}
}  // namespace

List<GameItemData> LuckyData::Draw(int count, int places) const {
    List<GameItemData> prizes;
    if (count == 1) {
        prizes.Add(Prize(ChooseNormal(nomalRewardDatas)));
        return prizes;
    }
    const int fixedPlace = Random::game.Below(0, places - 1);
    for (int i = 0; i < count; ++i)
        prizes.Add(Prize(i == fixedPlace ? fixRewardDatas[0] : Choose(specialRewardDatas, 0)));
    return prizes;
}
