// The kinds of rows that table files can hold. The game reads the items' names, descriptions and
// icons; the other kinds are kept for whoever ships such files.
#pragma once

#include "core/UDataBase.h"

class UDataItem : public UDataBase {
  public:
    static constexpr int MIN_ID = -100, MAX_ID = 999;
    std::string describe, icon;
    bool canBeUsed = false;
    float sellPrice = 0;
    int pileAmount = 0, value = 0, shopId = 0;
};

// Fighting stats, each with its growth per level. A cell may hold both: "10&2".
class UDataFighterStats : public UDataBase {
  public:
    std::string icon, describe;
    float attack = 0, attackInc = 0;
    int hp = 0, hpInc = 0;
    float defence = 0, defenceInc = 0;
    float dodge = 0, dodgeInc = 0;
    float critChance = 0, critChanceInc = 0;
};

class UDataRole : public UDataFighterStats {
  public:
    static constexpr int MIN_ID = 1000, MAX_ID = 1999;
    void InitValues() override;
    std::string roleModel;
    float speed = 0;
    std::string _s_skillBox;  // as written: ids with commas between them
    List<int> skillBox;
};

class UDataSkill : public UDataBase {
  public:
    static constexpr int MIN_ID = 2000, MAX_ID = 2999;
    std::string namePic, describe;
    float icon = 0;
    int cd = 0, triggerRatio = 0, hurtRate = 0, addHp = 0;
    int buffId = 0, buffTarget = 0, bufferRound = 0, buffRatio = 0;
};

class UDataBuff : public UDataBase {
  public:
    static constexpr int MIN_ID = 3000, MAX_ID = 3999;
    int memo = 0, ani = 0, status = 0, triggerRate = 0;
    int attackAdd = 0, defenceAdd = 0, speedAdd = 0, dodgeAdd = 0, critRate = 0;
    bool isRemove = false;
    int cdTime = 0;
};

class UDataEquip : public UDataFighterStats {
  public:
    static constexpr int MIN_ID = 4000, MAX_ID = 4999;
    int parts = 0, quality = 0, level = 0;
};

class UDataShop : public UDataBase {
  public:
    static constexpr int MIN_ID = 5000, MAX_ID = 5999;
    void InitValues() override;
    int tag = 0, costType = 0, price = 0;
    std::string _s_goodsId;
    List<int> goodsId;
};
