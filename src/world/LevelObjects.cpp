#include "world/EndLessModeMgr.h"
#include "world/FlyShootModel.h"
#include "world/MoveWithPlatform.h"

BIND(MoveWithPlatform, Component) {}
BIND(FlyShootModel, Component) {}
BIND(EndLessModeMgr, Component) {
    FIELD(curEnemyLevel);
}

Ref<FlyShootModel> FlyShootModel::self;
