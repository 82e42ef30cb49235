/*
 * Places the drones of the skill across the view and runs each one through its flight. A drone's
 * stages hang on timers and flags: moveTime ends the approach and starts the firing,
 * ShootBulletAllTime ends the firing, and the tracking delay then leads to the choice of a target.
 * Drones share their choices through BeTrackered on the enemy, which spreads them out and keeps a
 * chosen enemy from being cleared away by another drone. The hit itself comes from the trigger,
 * and only from the chosen enemy.
 */
#include "player/FollowCFlySkill.h"

#include "bosses/BossFly.h"
#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "enemies/sky/SkySight.h"
#include "enemies/sky/Virus.h"
#include "engine/Clock.h"
#include "engine/Random.h"
#include "engine/physics/Collider.h"
#include "player/FollowC.h"
#include "world/FlyShootModel.h"

BIND_RECORD(FollowCFlySkill::AddFlySkill) {
    FIELDS(CreatPositionOfViewX, CreatPositionOfViewY, TrackDelayTime);
}
BIND(FollowCFlySkill, Component) {
    FIELDS(flySkillObj, addFlySkills);
}
BIND(FlySkillObj, Component) {
    FIELDS(bulletObj, ShootBulletAllTime, shootBulletDelayTime, topAni, backAni);
    FIELDS(moveSpeed, moveTime, moveTrackSpeed, attack, addAttack, hurtt);
    FIELDS(DeadEffect, DeadAudioClip, BeStartShootBullet, BeTracker, attackDamage);
}

void FollowCFlySkill::SetFlySkill() {
    SoundEffectMgr::Play(&SoundEffectMgr::E_FlySkillCome);
    object.Show();
    const FlyShootModel& stage = *FlyShootModel::self;
    for (const AddFlySkill& each : addFlySkills) {
        // The fractions are scaled to the view: with the left limit at 100, an area of 80 and a
        // fraction of 0.25, the drone appears at z 120. The stage must exist by now, as it is used
        // unchecked.
        const Vector3 place{object.Position().x,
                            stage.cameraLimitY + stage.cameraYArea * each.CreatPositionOfViewY,
                            stage.cameraLimitZ + stage.cameraZArea * each.CreatPositionOfViewX};
        const Ref<Object> drone = Data::self->objectPool->SetSpawn(flySkillObj, place);
        // OnShow does not touch curTrackDelayTime, so the delay given here is not lost to its
        // resets.
        drone->Get<FlySkillObj>()->SetInit(each.TrackDelayTime);
    }
}

void FlySkillObj::OnShow() {
    const Data& data = *Data::self;
    // The same drone is used again from the pool, so flags, timers and target of its last flight
    // must all be reset here.
    BeStartShootBullet = BeGetTrackerObj = BeTracker = false;
    SetActive(topAni, true);
    SetActive(backAni, true);
    distanceCamera = SkySight::GapToEye(object);
    TrackerBiont = nullptr;
    curMoveTime = moveTime;
    curShootTime = ShootBulletAllTime;
    curShootDelayTime = shootBulletDelayTime;
    attackDamage = attack + addAttack * GameDataSave::GetLevel(RoleType::T_Car, data.curCarI);
}

void FlySkillObj::OnFrame() {
    if (Data::self->isGameWin) return object.Hide();
    UpdateMove();
    if (!BeStartShootBullet) return;
    if (curShootTime > 0) curShootTime -= Clock::deltaTime;
    // Asked again after the subtraction: with 0.01 s left and a frame of 0.02 s, the firing ends
    // and the tracking delay starts to run in the same frame.
    if (curShootTime > 0) {
        ShootBullet();
        CheckEnemyPosition();
        if (FollowC::self && FollowC::self->isDead) object.Hide();
        return;
    }
    curTrackDelayTime -= Clock::deltaTime;
    // Stays true on later frames, so a drone that found no enemy asks again each frame while it
    // flies straight on, until it leaves the view.
    if (curTrackDelayTime <= 0) GoForTarget();
    if (BeTracker && !Tool::CheckInCamera(object, distanceCamera)) object.Hide();
}

void FlySkillObj::UpdateMove() {
    float speed = 0;
    // moveTime must be above zero, since only the end of this countdown sets BeStartShootBullet.
    // Afterwards the speed is 0, which is the hover, until BeTracker is set.
    if (curMoveTime > 0) {
        speed = moveSpeed;
        curMoveTime -= Clock::deltaTime;
        if (curMoveTime <= 0) {
            BeStartShootBullet = true;
            curShootTime = ShootBulletAllTime;
            curShootDelayTime = shootBulletDelayTime;
        }
    } else if (BeTracker) {
        if (TrackerBiont && !TrackerBiont->isDead) object.LookAt(TrackerBiont->bodyCenterV3);
        speed = moveTrackSpeed;
    }
    object.MoveOwn({0, 0, speed * Clock::deltaTime});
}

void FlySkillObj::ShootBullet() {
    curShootDelayTime -= Clock::deltaTime;
    if (curShootDelayTime > 0) return;
    // The full delay is set anew, so there is at most one shot per frame, and the first comes one
    // delay after the approach ends.
    curShootDelayTime = shootBulletDelayTime;
    if (bulletObj) Data::self->objectPool->SetSpawn(bulletObj, object.Position());
}

// Whoever has got behind it is gone at once.
void FlySkillObj::CheckEnemyPosition() const {
    for (const Ref<Biont>& enemy : Data::self->curSkyEnemyBionts) {
        // Enemies picked by a drone are left for that drone to burst on.
        if (enemy->isDead || enemy->BeTrackered) continue;
        if (enemy->object.Position().z >= object.Position().z) continue;
        if (const Ref<ObjectBase> flyer = enemy->Get<ObjectBase>()) flyer->SetDead();
    }
}

void FlySkillObj::GoForTarget() {
    BeTracker = true;
    // Once a target is chosen it is kept for good. If it dies, UpdateMove stops turning and the
    // drone flies on along its last heading.
    if (!BeGetTrackerObj) GetTargetBiont();
    SetActive(backAni, false);
    if (FollowC::self) FollowC::self->BeInvincible = false;
}

void FlySkillObj::GetTargetBiont() {
    if (!FollowC::self) return;
    List<Ref<Biont>> free, taken;
    for (const Ref<Biont>& enemy : SkySight::EnemiesAhead(FollowC::self->object.Position().z))
        (enemy->BeTrackered ? taken : free).Add(enemy);
    // Enemies nobody has picked come first. With three drones and two enemies ahead, the first two
    // take one each and the third has to share.
    const List<Ref<Biont>>& choice = free.IsEmpty() ? taken : free;
    if (choice.IsEmpty()) return;
    TrackerBiont = choice[Random::game.Below(0, choice.Count())];
    TrackerBiont->BeTrackered = BeGetTrackerObj = true;
}

void FlySkillObj::OnTriggerEnter(Object& other) {
    if (!TrackerBiont || &TrackerBiont->object != &other || !other.Get<ObjectBase>()) return;
    Biont& target = *TrackerBiont;
    // Worked out before the hit and the recycling, while the drone and its target are still as
    // they were on contact.
    const Vector3 place = PlaceOfBurst(target);
    if (hurtt == HurtType::NON) hurtt = HurtType::Red;
    // Should the target survive the hit, other drones can pick it as free again.
    target.BeTrackered = false;
    target.SetReceiveAttack(attackDamage, Vector3::zero, false, hurtt, 0, false);
    Pool::SetRecycleOrDestroy(object);
    if (DeadEffect) Data::self->objectPool->SetSpawn(DeadEffect, place);
    SoundEffectMgr::self->SetPlayEffectAC(DeadAudioClip);
}

// On the big ones it bursts anywhere on the body, in front of it.
Vector3 FlySkillObj::PlaceOfBurst(Biont& target) const {
    constexpr float inFront = 5;
    Vector3 place = object.Position();
    place.x += inFront;
    if (!target.Get<BossFly>() && !target.Get<Virus>()) return place;
    const Vector3 aim = target.GetShootTarPos();
    const Ref<CapsuleCollider> capsule = target.GetCapsuleCollider();
    // Half the height and half the radius to either side: a capsule 8 high with radius 3 gives up
    // to 4 in y and 1.5 in z around the aim point.
    const float high = capsule->height / 2, wide = capsule->radius / 2;
    place.y = aim.y + Random::game.Between(-high, high);
    place.z = aim.z + Random::game.Between(-wide, wide);
    return place;
}
