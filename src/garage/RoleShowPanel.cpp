/*
 * Shows one prepared object for a role: OnShow hides both lists, then ShowRolePanel turns on the
 * entry at roleI, ignoring an index outside the list.
 */
#include "garage/RoleShowPanel.h"

BIND(RoleShowPanel, Component) {
    FIELDS(tanksTF, planesTF);
}

void RoleShowPanel::OnShow() {
    for (const List<Ref<Object>>* list : {&tanksTF, &planesTF})
        for (const Ref<Object>& prepared : *list) SetActive(prepared, false);
}

void RoleShowPanel::ShowRolePanel(RoleType roleType, int roleI) {
    const List<Ref<Object>>& list = roleType == RoleType::T_Car ? planesTF : tanksTF;
    if (roleI >= 0 && roleI < list.Count()) SetActive(list[roleI], true);
}
