/*
 * Passes each showing on to turnRed, which must be assigned.
 */
#include "player/Car6Red.h"

#include "combat/Tints.h"

BIND(Car6Red, Component) {
    FIELD(turnRed);
}

void Car6Red::OnShow() {
    turnRed->SetTurnRed(0);
}
