#include "world/EndLessModeMgr.h"

BIND(EndLessModeMgr, Component) {
    FIELD(curEnemyLevel);
}
