#include "core/UDataRecords.h"

BIND(UDataItem, UDataBase) {
    FIELD(describe);
    FIELD(icon);
    FIELD(canBeUsed);
    FIELD(sellPrice);
    FIELD(pileAmount);
    FIELD(value);
    FIELD(shopId);
}
BIND(UDataFighterStats, UDataBase) {
    FIELD(icon);
    FIELD(describe);
    FIELD(attack);
    FIELD(attackInc);
    FIELD(hp);
    FIELD(hpInc);
    FIELD(defence);
    FIELD(defenceInc);
    FIELD(dodge);
    FIELD(dodgeInc);
    FIELD(critChance);
    FIELD(critChanceInc);
}
BIND(UDataRole, UDataFighterStats) {
    FIELD(roleModel);
    FIELD(speed);
    FIELD(_s_skillBox);
}
BIND(UDataSkill, UDataBase) {
    FIELD(namePic);
    FIELD(describe);
    FIELD(icon);
    FIELD(cd);
    FIELD(triggerRatio);
    FIELD(hurtRate);
    FIELD(addHp);
    FIELD(buffId);
    FIELD(buffTarget);
    FIELD(bufferRound);
    FIELD(buffRatio);
}
BIND(UDataBuff, UDataBase) {
    FIELD(memo);
    FIELD(ani);
    FIELD(status);
    FIELD(triggerRate);
    FIELD(attackAdd);
    FIELD(defenceAdd);
    FIELD(speedAdd);
    FIELD(dodgeAdd);
    FIELD(critRate);
    FIELD(isRemove);
    FIELD(cdTime);
}
BIND(UDataEquip, UDataFighterStats) {
    FIELD(parts);
    FIELD(quality);
    FIELD(level);
}
BIND(UDataShop, UDataBase) {
    FIELD(tag);
    FIELD(costType);
    FIELD(price);
    FIELD(_s_goodsId);
}

void UDataRole::InitValues() {
    UDataBase::InitValues();
    skillBox = ParseToIntArray(_s_skillBox);
}

void UDataShop::InitValues() {
    UDataBase::InitValues();
    goodsId = ParseToIntArray(_s_goodsId);
}
