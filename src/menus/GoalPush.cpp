/*
 * Chooses the role offered beside a goal and hands it to the parts that display it. OnShow takes
 * the role set for the chapter two past GetPassChapterI if the player lacks it, and otherwise lets
 * the selected chapter decide the type and GetPushRoleType the index. The result stays in roleType
 * and roleI, which showPushDetails reads, so the choice has to come first.
 */
#include "menus/GoalPush.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/RoleDataConfig.h"
#include "garage/PushBtnContrl.h"
#include "garage/RoleUIShow.h"
#include "garage/SortCompent.h"
#include "platform/TarvikManager.h"
#include "ui/Constant.h"

BIND(GoalPush, Component) {
    FIELDS(sortCompent, roleUIShow, pushBtnContrl, roleType, roleI);
}

namespace {
// The best one that the player has not, or else could still raise.
int FindToOffer(RoleType type, int count, int chosen) {
    // Counting down makes the highest index win: of five roles with 0, 1 and 3 owned, 4 is
    // returned, and once 4 is owned, 2.
    for (int i = count - 1; i >= 0; --i)
        if (!GameDataSave::BeHas(type, i)) return i;
    for (int i = count - 1; i >= 0; --i)
        if (GameDataSave::GetLevel(type, i) < RoleDataConfig::self->GetRoleMaxLevel(type, i))
            return i;
    return chosen;
}
}  // namespace

void GoalPush::OnShow() {
    const Role push = Constant::self->GetPushRole(GameDataSave::GetPassChapterI() + 2);
    if (push.roleI >= 0 && !GameDataSave::BeHas(push.roleType, push.roleI)) {
        roleType = push.roleType;
        roleI = push.roleI;
        return;
    }
    // Each third chapter offers a driver.
    roleType = (Data::self->selectChapterI + 1) % 3 == 0 ? RoleType::T_Sheep : RoleType::T_Car;
    roleI = GetPushRoleType(roleType);
}

int GoalPush::GetPushRoleType(RoleType type) {
    const Data& data = *Data::self;
    const bool isDriver = type == RoleType::T_Sheep;
    const int chosen = isDriver ? data.curPlayerI : data.curCarI;
    if (!TarvikManager::GetInstance().bePopRole) return chosen;
    // An empty list skips both loops in FindToOffer and gives the chosen role back.
    return FindToOffer(type, (isDriver ? data._savePlayers : data._saveCar).Count(), chosen);
}

void GoalPush::showPushDetails() {
    if (sortCompent) sortCompent->showSort(roleType, roleI);
    if (roleUIShow) roleUIShow->ShowRole(roleType, roleI, Data::self->curPlayerI);
    if (pushBtnContrl) pushBtnContrl->showDetials(roleType, roleI);
}

void GoalPush::ChangePushRole() {
    // The type stays as OnShow set it; a new search is made within it.
    roleI = GetPushRoleType(roleType);
    showPushDetails();
}
