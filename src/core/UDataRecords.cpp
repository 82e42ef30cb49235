#include "core/UDataRecords.h"

BIND(UDataItem, UDataBase) {
    FIELDS(describe, icon, canBeUsed, sellPrice, pileAmount, value, shopId);
}
BIND(UDataFighterStats, UDataBase) {
    FIELDS(icon, describe, attack, attackInc, hp, hpInc, defence, defenceInc, dodge, dodgeInc,
           critChance, critChanceInc);
}
BIND(UDataRole, UDataFighterStats) {
    FIELDS(roleModel, speed, _s_skillBox);
}
BIND(UDataSkill, UDataBase) {
    FIELDS(namePic, describe, icon, cd, triggerRatio, hurtRate, addHp, buffId, buffTarget,
           bufferRound, buffRatio);
}
BIND(UDataBuff, UDataBase) {
    FIELDS(memo, ani, status, triggerRate, attackAdd, defenceAdd, speedAdd, dodgeAdd, critRate,
           isRemove, cdTime);
}
BIND(UDataEquip, UDataFighterStats) {
    FIELDS(parts, quality, level);
}
BIND(UDataShop, UDataBase) {
    FIELDS(tag, costType, price, _s_goodsId);
}

void UDataRole::InitValues() {
    UDataBase::InitValues();
    skillBox = ParseToIntArray(_s_skillBox);
}

void UDataShop::InitValues() {
    UDataBase::InitValues();
    goodsId = ParseToIntArray(_s_goodsId);
}
