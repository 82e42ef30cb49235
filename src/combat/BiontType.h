// The kinds of fighters: those of a kind spread, and some attacks hurt one kind more than others.
// Whatever else a kind does in its own way stands in its data, or in its class.
#pragma once

enum class BiontType {
    None = 0,
    普通狼 = 1,       // wolf
    钻地狼 = 2,       // drill wolf
    铁拳客狼 = 3,     // kung-fu wolf, under a balloon
    平底锅狼 = 4,     // pan wolf
    狼牙棒狼 = 5,     // mace wolf
    举牌狼 = 6,       // flag captain
    举牌狼小兵 = 7,   // flag follower
    巫师狼 = 8,       // wizard wolf on a broom
    财神狼 = 9,       // coin god
    垃圾桶狼 = 10,    // dustbin wolf
    骑车狼 = 11,      // cyclist
    炸弹球BOSS = 12,  // ball boss
    吸尘器狼 = 13,    // vacuum wolf
    拳击狼 = 14,      // boxer, who charges in
    土豪狼 = 15,      // golden wolf beside the road
    机甲墨岩王 = 16,  // the king in his mech
    狼族大将军 = 17,  // the wolves' general
    狂暴大野猪 = 18,  // wild boar
    SLM = 19,
    BaoZhaSLM = 20,
    QEV = 21,
    QiQiuDaZui = 22,
    PangXie = 23,
    QiQiuPangXie = 24,
    XiYi = 25,
    TouKuiMao = 26,
    XiaoHuoLong = 27,
    DaYan = 28,
    DSG = 29,
    XSG = 30,
    FLYPangXie = 31,
    PigNormal = 32,
    PigShield = 33,
};
