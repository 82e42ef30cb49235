/*
 * Copies a figure from the models in Data when a role is first shown and keeps it in `figures` by
 * role index. ShowAlone hides everything, makes the figure if needed and shows it with its
 * picture. The two subclasses supply the models and the chosen index.
 */
#include "garage/ShowTanks.h"

#include "core/Data.h"
#include "garage/UiRole.h"

BIND(PrizeRoles, Component) {
    FIELDS(pictures, places);
    CALL(hideTanks);
}
BIND(ShowTanks, PrizeRoles) {
    CALL(showTanks);
}
BIND(ShowPlanes, PrizeRoles) {
    CALL(showPlanes);
}

void PrizeRoles::OnCreate() {
    ShowRole(Chosen());
}

void PrizeRoles::ShowRole(int roleI) {
    // The lookup adds an empty entry for an unknown index, too, so users of `figures` have to
    // expect empty ones.
    Ref<Object>& figure = figures[roleI];
    if (figure || roleI < 0 || roleI >= Models().Count()) return;
    figure = Object::Copy(Models()[roleI], places[roleI < places.Count() ? roleI : 0]);
    figure->Get<UiRole>()->SetRoleI(roleI);
}

void PrizeRoles::hideTanks() {
    for (const Ref<Object>& picture : pictures) SetActive(picture, false);
    for (const auto& [roleI, figure] : figures) SetActive(figure, false);
}

void PrizeRoles::ShowAlone(int roleI) {
    hideTanks();
    ShowRole(roleI);
    // Needed for a figure made earlier: ShowRole returns at once for it, and hideTanks has just
    // hidden it.
    SetActive(figures[roleI], true);
    if (roleI >= 0 && roleI < pictures.Count()) SetActive(pictures[roleI], true);
}

const List<Ref<Object>>& ShowTanks::Models() const {
    return Data::self->UiRole_Tank;
}
int ShowTanks::Chosen() const {
    return Data::self->curPlayerI;
}

void ShowTanks::showTanks(int roleI) {
    ShowAlone(roleI);
    if (const Ref<Object>& driver = figures[roleI])
        driver->Get<UiRole>()->ShowTransformCarToRobot();
}

const List<Ref<Object>>& ShowPlanes::Models() const {
    return Data::self->UiRole_Plane;
}
int ShowPlanes::Chosen() const {
    return Data::self->curCarI;
}
