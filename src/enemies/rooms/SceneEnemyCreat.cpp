/*
 * Shows enemies placed in the scene on the hero's first visit to one trigger, and wakes them on
 * his first visit to another. ShowEnemy tells the room on the same object, if there is one, and
 * makes it the parent of each Biont. ActiveEnemy zeroes their detection radius on its first frame
 * and wakes them later through ActiveEnemies.
 */
#include "enemies/rooms/SceneEnemyCreat.h"

#include "enemies/rooms/EnemyCreat.h"
#include "player/Player.h"

BIND_RECORD(SceneEnemyCreat::EnemyProperty) {
    FIELDS(enemy, idleType);
}
BIND(SceneEnemyCreat, Component) {
    FIELD(SceneEnemys);
    CALL(ShowEnemy);
    CALL(ActiveEnemies);
}
BIND(ActiveEnemy, Component) {
    FIELD(enemyCreate);
}

namespace {
// Once, and only for the hero.
bool IsFirstVisit(bool& wasThere, const Object& visitor) {
    if (wasThere || !Player::IsHero(visitor)) return false;
    // This sets the caller's own flag, and the value assigned is also the answer.
    return wasThere = true;
}
}  // namespace

void SceneEnemyCreat::OnTriggerEnter(Object& other) {
    if (IsFirstVisit(isTriggle, other)) ShowEnemy();
}

void SceneEnemyCreat::ShowEnemy() {
    const Ref<EnemyCreat> room = Get<EnemyCreat>();
    if (room) room->isHaveSceneEnemy = true;
    for (const EnemyProperty& each : SceneEnemys) {
        each.enemy->Show();
        if (const Ref<Enemy> enemy = each.enemy->Get<Enemy>())
            enemy->SpawnInit(true, each.idleType);
        if (const Ref<Biont> biont = each.enemy->Get<Biont>(); biont && room)
            biont->InitParent(room);
    }
}

List<Ref<Enemy>> SceneEnemyCreat::Enemies() const {
    List<Ref<Enemy>> enemies;
    // Entries without an object or without an Enemy are left out, so the loops over this list need
    // no null check.
    for (const EnemyProperty& each : SceneEnemys)
        if (const Ref<Enemy> enemy = each.enemy ? each.enemy->Get<Enemy>() : nullptr)
            enemies.Add(enemy);
    return enemies;
}

void SceneEnemyCreat::SetDetectionRadius() {
    for (const Ref<Enemy>& enemy : Enemies()) enemy->detectionRadius = 0;
}

void SceneEnemyCreat::ActiveEnemies() {
    for (const Ref<Enemy>& enemy : Enemies()) {
        enemy->SetAwake(true);
        // Those without this flag are just awake and get no new state here.
        if (enemy->entersWhenWoken) enemy->SetState(Enemy::StateEnum::Enter);
    }
}

void ActiveEnemy::OnFirstFrame() {
    enemyCreate->SetDetectionRadius();
}

void ActiveEnemy::OnTriggerEnter(Object& other) {
    if (IsFirstVisit(isTriggle, other)) enemyCreate->ActiveEnemies();
}
