/*
 * Throws the listed enemies in order and hides its object once the list is used up. Each frame
 * OnFrame compares the clock with throwTm, and each throw moves throwTm on by that enemy's own
 * delay.
 */
#include "enemies/sky/ThrowEnemys.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/Clock.h"
#include "engine/Random.h"

BIND_RECORD(ThrowEnemy) {
    FIELDS(nomalEnemy, ThrowNextTime, addMovePaths);
}
BIND(ThrowEnemys, Component) {
    FIELDS(throwPoint, bossTF, throwHandEffect, yRange, enemys, throwI);
}

void ThrowEnemys::OnShow() {
    throwI = 0;
    throwTm = 0;
}

void ThrowEnemys::OnFrame() {
    // This check comes first, so throwI is in range when AddThrowEnemy reads the list. The delay
    // of the last enemy has no effect: the next frame hides the object.
    if (throwI >= enemys.Count()) return object.Hide();
    if (throwTm <= Clock::time) AddThrowEnemy();
}

void ThrowEnemys::AddThrowEnemy() {
    const ThrowEnemy thrown = enemys[throwI++];
    throwTm = Clock::time + thrown.ThrowNextTime;
    const Vector3 hand = throwPoint->Position();
    const Vector3 place{bossTF->Position().x, hand.y + Random::game.Between(-yRange, yRange),
                        hand.z};
    thrown.ThrowFrom(place, throwHandEffect);
}

void ThrowEnemy::ThrowFrom(Vector3 place, const Ref<Object>& handEffect) const {
    Pool& pool = *Data::self->objectPool;
    if (handEffect) pool.SetSpawn(handEffect, place);
    const Ref<Object> enemy = pool.SetSpawn(nomalEnemy, place);
    if (const Ref<MovePathControl> follower = enemy->Get<MovePathControl>())
        follower->SetInit(addMovePaths);
}
