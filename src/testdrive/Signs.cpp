/*
 * Gathers the stretches of road, measured along z, that are about to be struck or are being
 * struck. Each call of Read or OfThings starts with an empty Signs, so nothing carries over from
 * the call before. Both go through the pooled objects; Read then adds the enemies on the ground
 * and in the sky. What the Add methods push into found is neither sorted nor merged, so stretches
 * may overlap or repeat.
 */
#include "testdrive/Signs.h"

#include "bosses/Boss0_0.h"
#include "bosses/BossShoeAttack.h"
#include "combat/Bullet0.h"
#include "combat/Enemy.h"
#include "combat/SkillShots.h"
#include "combat/StepSkill.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "enemies/bomfar.h"
#include "enemies/land/Monster2.h"
#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/physics/RoundBox.h"
#include "engine/picture/Particles.h"

namespace {
constexpr float blast = 7;  // of what falls on a place
constexpr float widthOfGas = 12;
constexpr float lampsBefore = 0.9f;  // seconds from a boss's sign to the attack

// Half the road that its shapes and rings cover.
float ReachOfMark(const Object& mark) {
    // The widest one decides, each measured from its own centre: a shape of size 4 at scale 1.5
    // reaches 3. With neither shapes nor rings this gives 0, and Stretch::Has then still answers
    // within the asker's own width.
    float reach = 0;
    for (const Ref<Shape>& shape : mark.GetAllInChildren<Shape>(true))
        reach = std::max(reach, shape->size.z / 2 * shape->object.Scale().z);
    for (const Ref<Particles>& ring : mark.GetAllInChildren<Particles>(true))
        reach = std::max(reach, ring->startSize.y / 2 * ring->object.Scale().z);
    return reach;
}

// A helper's bomb has one of its own, which hurts only wolves.
bool IsMark(const Object& thing) {
    return thing.name.ends_with("Mark") && thing.name != "BombMark";
}
}  // namespace

std::vector<Stretch> Signs::Read() {
    Signs signs;
    signs.AddThings();
    const Data& data = *Data::self;
    for (const LiveList<Biont>* list : {&data.curGroundEnemyBionts, &data.curSkyEnemyBionts})
        for (const Ref<Biont>& biont : *list)
            if (const Ref<Enemy> enemy = biont->Get<Enemy>()) signs.AddEnemy(*enemy);
    return signs.found;
}

std::vector<Stretch> Signs::OfThings() {
    Signs signs;
    signs.AddThings();
    return signs.found;
}

void Signs::AddThings() {
    for (const Pool::Target& kind : Data::self->objectPool->targets) {
        // Asked once of the pool's Obj, so the names of the spawned objects play no part.
        const bool isMark = IsMark(*kind.Obj);
        for (const Ref<Object>& thing : kind.spawnObjs) {
            if (!thing || !thing->IsActive()) continue;
            if (isMark) AddAround(thing->Position().z, ReachOfMark(*thing));
            AddShot(*thing);
        }
    }
}

void Signs::AddAround(float z, float reach) {
    found.push_back({z - reach, z + reach});
}

void Signs::AddEnemy(const Enemy& enemy) {
    using enum Enemy::StateEnum;
    // Has to come before the check of isDead, or a Monster2 in its Dead state would no longer
    // count.
    if (const Ref<Monster2> mouse = enemy.Get<Monster2>())
        if (mouse->curStateType == Explode || mouse->curStateType == Dead)
            AddAround(mouse->object.Position().z, mouse->bomdistance);
    if (enemy.isDead) return;
    const bool isAtIt = enemy.curStateType == Attack;
    // Only a boss counts before it is in Attack: while in JingBao, or idle with less than 0.9
    // seconds left in attackCD.
    const bool isSignalled =
        enemy.isBoss && (enemy.curStateType == JingBao ||
                         (enemy.curStateType == Idle && enemy.attackCD < lampsBefore));
    // A signalled attack has no clip running yet, so it is read from time 0.
    if ((isAtIt || isSignalled) && enemy.curAttackI < enemy.attacks.Count())
        AddBlows(*enemy.attacks[enemy.curAttackI],
                 isAtIt ? enemy.myAnimator->State().normalizedTime : 0);
    // Whatever bursts out before it strikes.
    for (int i = 0; i < enemy.object.ChildCount(); ++i)
        if (enemy.object.Child(i)->IsActive() && enemy.object.Child(i)->Get<Bullet0>())
            AddZones(*enemy.object.Child(i));
}

// The parts of an attack that have yet to come, or are still there.
void Signs::AddBlows(const NormalSkill& attack, float clipTime) {
    // There is no check of when a step begins, so later ones count from the start. With a
    // HideWithAnim of 0.6 a step counts at 0.59 and is gone at 0.6.
    for (const StepSkill::SkillStep& step : attack.SkillSteps)
        if (step.skillStepTF && clipTime < step.HideWithAnim) AddZones(*step.skillStepTF);
}

void Signs::AddZones(const Object& part) {
    if (IsMark(part)) AddAround(part.Position().z, ReachOfMark(part));
    for (const Ref<Collider>& zone : part.GetAllInChildren<Collider>(true)) {
        const Bounds bounds = zone->WorldShape().Around();
        // Only triggers count; solid colliders add nothing.
        if (zone->isTrigger) found.push_back({bounds.low.z, bounds.high.z});
    }
    for (const Ref<Boss0_0Attack>& blow : part.GetAllInChildren<Boss0_0Attack>(true))
        AddAround(blow->object.Position().z, blow->AttackDistance);
}

void Signs::AddShot(const Object& shot) {
    // Counts where it will come down, not where it is now.
    if (const Ref<bomfar> bomb = shot.Get<bomfar>()) AddAround(bomb->tarPos.z, blast);
    if (const Ref<PigShoeBullet> thrown = shot.Get<PigShoeBullet>()) {
        // Gas counts around where it is at the moment, 12 to each side; the other types around
        // their target, 7 to each side.
        const bool isGas = thrown->type == PigShoeBullet::BulletType::毒气;
        AddAround(isGas ? shot.Position().z : thrown->targetPos.z, isGas ? widthOfGas : blast);
    }
    const Ref<Bullet0> straight = shot.Get<Bullet0>();
    if (!straight || straight->selfType != Bullet::SelfType::Enemy) return;
    const Vector3 way = shot.Rotation() * Vector3::forward;
    constexpr float steep = -0.4f;
    // Follows the line of flight down to height 0. From height 3 at z 10 with a way of y -0.6 and
    // z 0.8 it lands at z 14, which gives 7 to 21. The check of way.y leaves out flat shots and
    // keeps the division from meeting a zero.
    if (straight->speed > 0 && way.y < steep)
        AddAround(shot.Position().z - way.z / way.y * shot.Position().y, blast);
}
