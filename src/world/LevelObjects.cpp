#include "world/AddRewardObj.h"
#include "world/Cage.h"
#include "world/EndLessModeMgr.h"
#include "world/IAttract.h"
#include "world/MoveWithPlatform.h"
#include "world/StartPoint.h"

BIND(MoveWithPlatform, Component) {}
BIND(IAttract, Component) {}
BIND(Cage, Biont) {}
BIND(AddRewardObj, Component) {}
BIND(EndLessModeMgr, Component) {
    FIELD(curEnemyLevel);
}
BIND(StartPoint, Component) {
    FIELD(carTra);
    FIELD(endTra);
    FIELD(comeCamera);
}

void AddRewardObj::SetAddRewardObj(Object&) {}
void StartPoint::StartMove(float) {}
void StartPoint::Skip(bool) {
    object.Hide();
}
