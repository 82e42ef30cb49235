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
    if (throwI >= enemys.Count()) return object.Hide();
    if (throwTm <= Clock::time) AddThrowEnemy();
}

void ThrowEnemys::AddThrowEnemy() {
    const ThrowEnemy thrown = enemys[throwI++];
    throwTm = Clock::time + thrown.ThrowNextTime;
    const Vector3 hand = throwPoint->Position();
    const Vector3 place{bossTF->Position().x, hand.y + Random::game.Between(-yRange, yRange),
                        hand.z};
    Pool& pool = *Data::self->objectPool;
    if (throwHandEffect) pool.SetSpawn(throwHandEffect, place);
    const Ref<Object> enemy = pool.SetSpawn(thrown.nomalEnemy, place);
    if (const Ref<MovePathControl> follower = enemy->Get<MovePathControl>())
        follower->SetInit(thrown.addMovePaths);
}
