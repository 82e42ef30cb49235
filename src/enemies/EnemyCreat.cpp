/*
 * Books fighters in and out of the room's list; adding makes no check here for one already listed.
 */
#include "enemies/EnemyCreat.h"

#include "combat/Biont.h"

BIND_ENUM(EnemyCreatType, Lock, Freedom)
BIND(EnemyCreat, Component) {}

void EnemyCreat::AddBiontCreated(Biont& biont) {
    biontCreated.Add(biont);
}
void EnemyCreat::RemoveBiontCreated(const Biont& biont) {
    biontCreated.Remove(&biont);
}
