/*
 * Binds the marker's fields, and the enum and record they are made of; it has no behaviour.
 */
#include "world/PathPointItem.h"

BIND_ENUM(StopTimeType, Stop_None, Stop_Time, Stop_AniTime)
BIND_RECORD(ChangeAnimaType) {
    FIELDS(enemyState, bossState, index);
}
BIND(PathPointItem, Component) {
    FIELDS(stopTimeT, StopTime, BeChangeSpeed, Speed);
    FIELDS(BeASpeed, ASpeed, ASpeedTime, BeChangeAni, changeAnimaType);
    FIELD(BeSpecialDialogAni);
}
