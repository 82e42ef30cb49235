/*
 * Launches the pet's missile and steers it to its target. When shown, the missile takes the pet's
 * target, its bend and its damage; each frame then runs one stage: the drop, the bend, or the
 * homing flight. Losing the target at the check in MoveTotar is final, and the missile flies
 * straight on from there. A hit comes either from closeness to the pet's present target or from
 * the trigger of the one chosen at launch, and both end in Explode.
 */
#include "player/FollowCSkill.h"

#include "core/Data.h"
#include "core/GameDataSave.h"
#include "core/GameProperty.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "player/FollowC.h"

BIND(FollowCSkill, Component) {
    FIELDS(bullet, skillpoint);
}
BIND(FollowCSkillBullet, Component) {
    FIELDS(beAttackByGameData, attackBase, attacksadd, movedownspeed, skilldowndis);
    FIELDS(missileParticle, missileParticletuowei, PlaneSkillBomParticle, AttackAudioClip);
    FIELDS(hurttype, isSetDeadLine, beNomalAttack, a, hurtval);
}

namespace {
constexpr float shareOfBend = 0.3f;  // of the way to the target
constexpr float reach = 3;
constexpr float push = 10, effectTime = 5;

bool CanBeHomedIn(const Live<Biont>& target) {
    return target && !target->BeInvincible && target->GetShootTarPos() != Vector3::zero;
}
}  // namespace

void FollowCSkill::OnShow() {
    if (bullet) Data::self->objectPool->SetSpawn(bullet, skillpoint->Position());
    // Hiding itself readies the launcher: the next time it is shown, OnShow runs again and fires
    // another.
    object.Hide();
}

void FollowCSkillBullet::OnShow() {
    leang = fixDis = tarAng = 0;
    speedUpTime = Clock::time;  // without a target it flies at once
    missileBornPos = object.Position();
    isFixOver = isfinshdown = isNoTarget = false;
    SetActive(missileParticle, false);
    SetActive(missileParticletuowei, false);
    const Ref<FollowC> pet = FollowC::self;
    if (!pet) return;
    tarobj = pet->existShootBiont;
    dir = Vector3::forward;
    if (pet->IsToLeft()) {
        dir = -Vector3::forward;
        leang = 180;
        object.Rotate({0, leang, 0});
    }
    isNoTarget = !CanBeHomedIn(tarobj) || tarobj->isDead;
    if (isNoTarget) return;
    Aim();
    RollAttack();
    // Without a drop the bend is skipped and the missile faces its target at once. MoveDown still
    // runs for one frame, which lights the engine.
    if (skilldowndis != 0) return;
    isFixOver = true;
    MoveTotar();
}

void FollowCSkillBullet::Aim() {
    Vector3 way = tarobj->GetShootTarPos() - object.Position();
    way.x = 0;
    // A target 20 away along z gives a bend spread over the first 6.
    fixDis = std::abs(way.z * shareOfBend);
    tarAng = Angle(way, dir) * (way.y > 0 ? -1.f : 1.f);
}

void FollowCSkillBullet::RollAttack() {
    const Data& data = *Data::self;
    // The value is fixed, with no chance in it: a base of 100 and 20 per level give 160 at level
    // 3.
    hurtval = beAttackByGameData
                  ? data.GetPetProperty().Attack
                  : attackBase + attacksadd * GameDataSave::GetLevel(RoleType::T_Pet, data.curPetI);
}

void FollowCSkillBullet::OnFrame() {
    if (isNoTarget)
        Fly();
    else if (!isfinshdown)
        MoveDown();
    else if (!AtShoot())
        MoveFoward();
}

void FollowCSkillBullet::MoveDown() {
    object.MoveOwn({0, -movedownspeed * Clock::deltaTime, 0});
    // Compares whole units, so the drop can end a little early: born at 10 with a drop of 3, it is
    // over at 7.9, which counts as 7.
    if (static_cast<int>(missileBornPos.y - skilldowndis) < static_cast<int>(object.Position().y))
        return;
    // Counted from now, so that the time spent dropping adds nothing to the speed.
    speedUpTime = Clock::time;
    SetActive(missileParticle, true);
    SetActive(missileParticletuowei, true);
    isfinshdown = true;
}

void FollowCSkillBullet::MoveFoward() {
    if (!isFixOver)
        Missilefix();
    else if (!MoveTotar())
        return;
    Fly();
}

void FollowCSkillBullet::Missilefix() {
    // There is nothing to divide by when the target has no distance along z, so the heading is
    // kept.
    if (fixDis == 0) return;
    const float gone = std::abs(object.Position().z - missileBornPos.z);
    // The pitch grows with the way flown: with tarAng 30 and fixDis 6, it is 15 after 3. These
    // angles replace the whole rotation, so leang must be given again or a missile flying left
    // would turn round.
    object.SetLocalEulerAngles({tarAng * gone / fixDis, leang, 0});
    isFixOver = gone >= fixDis;
}

bool FollowCSkillBullet::MoveTotar() {
    isNoTarget = !CanBeHomedIn(tarobj) || tarobj->isDead;
    if (!isNoTarget) object.LookAt(tarobj->GetShootTarPos());
    return !isNoTarget;
}

void FollowCSkillBullet::Fly() {
    const auto burnt = static_cast<float>(Clock::time - speedUpTime);
    // The speed grows with the burning time: with a at 1, it is 50 per second after half a second.
    object.MoveOwn({0, 0, a * 100 * burnt * Clock::deltaTime});
}

bool FollowCSkillBullet::AtShoot() {
    // Asks for the pet's target of this moment, which may differ from tarobj, the one it homes in
    // on.
    const Ref<Biont> target = FollowC::self ? Ref<Biont>(FollowC::self->existShootBiont) : nullptr;
    if (!target) return false;
    const Vector3 aim = target->GetShootTarPos(), own = object.Position();
    if (aim == Vector3::zero || std::abs(own.z - aim.z) > reach || std::abs(own.y - aim.y) > reach)
        return false;
    if (hurttype == HurtType::NON && !beNomalAttack) hurttype = HurtType::HardHurt;
    Explode(*target, hurttype);
    return true;
}

void FollowCSkillBullet::OnTriggerEnter(Object& other) {
    if (other.layer != Data::self->enemyLayer || !tarobj || tarobj->isDead) return;
    // Works during the drop as well, when AtShoot is not yet asked. Other enemies in its path do
    // not set it off.
    if (other.Get<Biont>() == tarobj.Get()) Explode(*tarobj, HurtType::HardHurt);
}

void FollowCSkillBullet::Explode(Biont& target, HurtType how) {
    if (PlaneSkillBomParticle)
        Data::self->objectPool->SetSpawn(PlaneSkillBomParticle, object.Position());
    SoundEffectMgr::self->SetPlayEffectAC(AttackAudioClip);
    target.SetReceiveAttack(hurtval, {0, 0, push}, false, how, effectTime, isSetDeadLine);
    Pool::SetRecycleOrDestroy(object);
}
