/*
 * Binds the tuning rows to their names in the data and rolls the damage of a shot.
 */
#include "core/PlayerProperty.h"

BIND_RECORD(PlayerProperty::SkillProperty) {
    FIELD(SkillCD);
}
BIND_RECORD(PlayerProperty) {
    FIELDS(_gamePlayModel, _uiModel, BaseHp, HpAddWithLevel, HpAddWithLevel2, BaseDamage,
           DamageAddWithLevel, DamageAddWithLevel2, ColliderDamage, ColliderDamageAddWithLevel,
           MinDamagePercent, MaxDamagePercent, MaxAngry, SkillPropertys, SummonCdBase,
           SummonCdAddWithLevel1, SummonCdAddWithLevel2);
}

// An attack of 50 with shares 0.8 and 1.2 gives 40 to 60; the fraction is cut off.
int PlayerProperty::RollDamage(float attack) const {
    return static_cast<int>(
        Random::game.Between(MinDamagePercent * attack, MaxDamagePercent * attack));
}
