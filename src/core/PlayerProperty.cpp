#include "core/PlayerProperty.h"

BIND_RECORD(PlayerProperty::SkillProperty) {
    FIELD(SkillCD);
}
BIND_RECORD(PlayerProperty) {
    FIELD(_gamePlayModel);
    FIELD(_uiModel);
    FIELD(BaseHp);
    FIELD(HpAddWithLevel);
    FIELD(HpAddWithLevel2);
    FIELD(BaseDamage);
    FIELD(DamageAddWithLevel);
    FIELD(DamageAddWithLevel2);
    FIELD(ColliderDamage);
    FIELD(ColliderDamageAddWithLevel);
    FIELD(MinDamagePercent);
    FIELD(MaxDamagePercent);
    FIELD(MaxAngry);
    FIELD(SkillPropertys);
    FIELD(SummonCdBase);
    FIELD(SummonCdAddWithLevel1);
    FIELD(SummonCdAddWithLevel2);
}
