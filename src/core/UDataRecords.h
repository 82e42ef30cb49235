// The kinds of rows that table files can hold. The game reads the items' names, descriptions and
// icons; the other kinds are kept for whoever ships such files. Each kind names its columns, for
// UDataManager::Find.
#pragma once

#include "core/UDataBase.h"

class UDataItem : public UDataBase {
  public:
    static constexpr int MIN_ID = -100, MAX_ID = 999;
    static constexpr char describe_物品描述[] = "describe", icon_物品Logo[] = "icon",
                          canBeUsed_是否可使用[] = "canBeUsed", sellPrice_物品价格[] = "sellPrice",
                          pileAmount_pileAmount[] = "pileAmount", value_物品数量[] = "value",
                          shopId_商店ID[] = "shopId";

    std::string describe, icon;
    bool canBeUsed = false;
    float sellPrice = 0;
    int pileAmount = 0, value = 0, shopId = 0;
};

// Fighting stats, each with its growth per level. A cell may hold both: "10&2".
class UDataFighterStats : public UDataBase {
  public:
    static constexpr char attack_攻击力[] = "attack", attackInc_攻击力成长值[] = "attackInc",
                          hp_血量[] = "hp", hpInc_血量成长值[] = "hpInc",
                          defence_防御力[] = "defence", defenceInc_防御力成长值[] = "defenceInc",
                          dodge_闪避能力[] = "dodge", dodgeInc_闪避能力成长值[] = "dodgeInc",
                          critChance_致命一击[] = "critChance",
                          critChanceInc_致命一击成长值[] = "critChanceInc";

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
    static constexpr char icon_角色Logo[] = "icon", roleModel_模型名称[] = "roleModel",
                          speed_移动速度[] = "speed", skillBox_角色技能[] = "skillBox",
                          describe_角色描述[] = "describe";

    std::string roleModel;
    float speed = 0;
    std::string _s_skillBox;  // as written: ids with commas between them
    List<int> skillBox;
};

class UDataSkill : public UDataBase {
  public:
    static constexpr int MIN_ID = 2000, MAX_ID = 2999;
    static constexpr char namePic_技能名称图[] = "namePic", describe_技能描述[] = "describe",
                          icon_技能Logo[] = "icon", cd_技能CD[] = "cd",
                          triggerRatio_triggerRatio[] = "triggerRatio",
                          hurtRate_hurtRate[] = "hurtRate", addHp_添加血量[] = "addHp",
                          buffId_BuffID[] = "buffId", buffTarget_buffTarget[] = "buffTarget",
                          bufferRound_bufferRound[] = "bufferRound",
                          buffRatio_buffRatio[] = "buffRatio";

    std::string namePic, describe;
    float icon = 0;
    int cd = 0, triggerRatio = 0, hurtRate = 0, addHp = 0;
    int buffId = 0, buffTarget = 0, bufferRound = 0, buffRatio = 0;
};

class UDataBuff : public UDataBase {
  public:
    static constexpr int MIN_ID = 3000, MAX_ID = 3999;
    static constexpr char memo_memo[] = "memo", ani_ani[] = "ani", status_status[] = "status",
                          triggerRate_触发概率[] = "triggerRate",
                          attackAdd_攻击加成[] = "attackAdd", defenceAdd_防御加成[] = "defenceAdd",
                          speedAdd_速度加成[] = "speedAdd", dodgeAdd_闪避加成[] = "dodgeAdd",
                          critRate_必杀概率[] = "critRate", isRemove_isRemove[] = "isRemove",
                          cdTime_CD时间[] = "cdTime";

    int memo = 0, ani = 0, status = 0, triggerRate = 0;
    int attackAdd = 0, defenceAdd = 0, speedAdd = 0, dodgeAdd = 0, critRate = 0;
    bool isRemove = false;
    int cdTime = 0;
};

class UDataEquip : public UDataFighterStats {
  public:
    static constexpr int MIN_ID = 4000, MAX_ID = 4999;
    static constexpr char icon_装备Logo[] = "icon", parts_parts[] = "parts",
                          quality_装备品质[] = "quality", level_装备等级[] = "level",
                          describe_装备描述[] = "describe";

    int parts = 0, quality = 0, level = 0;
};

class UDataShop : public UDataBase {
  public:
    static constexpr int MIN_ID = 5000, MAX_ID = 5999;
    void InitValues() override;
    static constexpr char tag_商店Tag[] = "tag", costType_消费类型[] = "costType",
                          price_价格[] = "price", goodsId_goodsId[] = "goodsId";

    int tag = 0, costType = 0, price = 0;
    std::string _s_goodsId;
    List<int> goodsId;
};
