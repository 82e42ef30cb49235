// The tuning row of one driver, vehicle or pet. HP, attack and summon times grow with the level: by
// one step up to level 10 and by another above it.
#pragma once

#include <string>

#include "engine/List.h"

struct PlayerProperty {
    struct SkillProperty {
        float SkillCD = 0;  // seconds
    };

    static constexpr int levelOfSecondStep = 10;
    template <class Number>
    static Number ByLevel(Number base, Number add, Number add2, int level) {
        const int first = level < levelOfSecondStep ? level : levelOfSecondStep;
        return base + static_cast<Number>(first) * add + static_cast<Number>(level - first) * add2;
    }
    int GetHp(int level) const { return ByLevel(BaseHp, HpAddWithLevel, HpAddWithLevel2, level); }
    int GetDamage(int level) const {
        return ByLevel(BaseDamage, DamageAddWithLevel, DamageAddWithLevel2, level);
    }
    float GetSummonCd(int level) const {
        return ByLevel(SummonCdBase, SummonCdAddWithLevel1, SummonCdAddWithLevel2, level);
    }

    // What a single shot of this attack does: chance moves it between the two shares.
    int RollDamage(float attack) const;

    std::string _gamePlayModel, _uiModel;  // templates for levels and menus
    int BaseHp = 0, HpAddWithLevel = 0, HpAddWithLevel2 = 0;
    int BaseDamage = 0, DamageAddWithLevel = 0, DamageAddWithLevel2 = 0;
    int ColliderDamage = 0, ColliderDamageAddWithLevel = 0;  // on contact
    float MinDamagePercent = 1, MaxDamagePercent = 1;        // a shot's share of the attack
    int MaxAngry = 0;
    List<SkillProperty> SkillPropertys;
    float SummonCdBase = 0, SummonCdAddWithLevel1 = 0, SummonCdAddWithLevel2 = 0;
};
