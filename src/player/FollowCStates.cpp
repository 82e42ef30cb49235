/*
 * Flies the pet by its animator's states: it trails the hero, closes in on an enemy, looks for a
 * place to shoot from and returns when it has strayed. A fight goes from MoveToAttack to
 * AttackStay and on to Attack, with AwayEnemy or MoveToAnotherSide in between when the target lies
 * too steeply above or below. The states share the target, the hero and the turn data held by
 * FollowC. A turn is asked for through TurnAndThen, and RotateFollowC runs the stored action once
 * the pet has come round. Losing the target leads the fighting states back to Follow.
 */
#include "player/FollowCStates.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "player/Gandro.h"
#include "player/Player.h"
#include "ui/float/BiontHp.h"
#include "world/Cage.h"
#include "world/CameraMgr.h"
#include "world/FlyShootModel.h"

BIND(FollowCState, StateBehaviour) {}
BIND(ComeFollowC, FollowCState) {}
BIND(StandFollowC, FollowCState) {
    FIELD(timeChangeToSpecial);
}
BIND(FollowFollowC, FollowCState) {
    FIELD(moveSpeed);
}
BIND(MoveToAttackFollowC, FollowCState) {
    FIELDS(toAttackSpeed, moveTm);
}
BIND(AttackStayFollowC, FollowCState) {}
BIND(AttackFollowC, FollowCState) {}
BIND(AwayEnemyFollowC, FollowCState) {
    FIELD(awaySpeed);
}
BIND(MoveToAnotherSideFollowC, FollowCState) {
    FIELD(moveSpeed);
}
BIND(MoveToPlayerFollowC, FollowCState) {
    FIELD(moveSpeed);
}
BIND(RotateFollowC, FollowCState) {}
BIND(HurtFollowC, FollowCState) {}
BIND(SpecialHurtFollowC, FollowCState) {}
BIND(SpecialStandFollowC, FollowCState) {}
BIND(DeadFollowC, FollowCState) {}
BIND(AccelerateReadyFollowC, FollowCState) {}

namespace {
constexpr float besidePicture = 2;  // so far out of it still counts as in it
constexpr float thinkCD = 1;
constexpr float rotateTm = 0.7f, rotateShare = 30;  // of the way that is left, in a second
}  // namespace

void FollowCState::MoveForward(float speed) const {
    target->object.MoveOwn({0, 0, speed * Clock::deltaTime});
}

void FollowCState::TurnAndThen(Vector3 place, FollowC::StateEnum wanted, bool asHero) const {
    // The action runs after this state has been left, so it holds the pet and the wanted state and
    // nothing of the state object.
    target->SetRotate(
        place, [pet = target, wanted] { pet->SetState(wanted); }, asHero);
}

float FollowCState::GapTo(Vector3 place) const {
    // Only the way along the road counts; a difference in height does not.
    return std::abs(target->object.Position().z - place.z);
}

bool FollowCState::HasStrayed() const {
    const Ref<Player> hero = target->player;
    // CheckIsOutOfCamera is read here as true while the pet is still in the picture, hence the
    // negation; MoveToPlayer reads it the same way. Without a hero the answer is false, so a
    // caller that gets true may use the hero.
    return hero && (GapTo(hero->object.Position()) >= target->LockSceneDis ||
                    !Tool::CheckIsOutOfCamera(target->object.Position(), besidePicture));
}

void StandFollowC::OnBegin() {
    // Each entry starts the wait anew, so only an unbroken stand leads to SpecialStand.
    changeTm = Clock::time + timeChangeToSpecial;
}

void StandFollowC::OnStep() {
    FollowC& pet = *target;
    // During the hero's skill the pet waits far above the picture, where HasStrayed would send it
    // off to him.
    if (pet.bePlayerInSkill) return;
    if (HasStrayed()) {
        // The old enemy is dropped, so that it cannot draw the pet away again on its way back.
        pet.existShootBiont = nullptr;
        TurnAndThen(pet.GetFollowPos(), MoveToPlayer, false);
        return;
    }
    // An enemy comes before following the hero, and following comes before the restless clip.
    pet.FindAttackTarget();
    if (pet.EnterAttackState()) return;
    if (pet.player && pet.player->isMove)
        SetNext(Follow);
    else if (Clock::time >= changeTm)
        SetNext(SpecialStand);
}

void FollowFollowC::OnStep() {
    FollowC& pet = *target;
    pet.FindAttackTarget();
    if (pet.EnterAttackState()) return;
    const Vector3 place = pet.GetFollowPos();
    // Twice the gap lets it catch up, and moveSpeed keeps it from creeping at the end. With
    // moveSpeed 5, a gap of 4 gives 8, while any gap below 2.5 gives 5.
    speed = std::max(moveSpeed, 2 * GapTo(place));
    const float step = speed * Clock::deltaTime;
    pet.object.SetPosition(MoveTowards(pet.object.Position(), place, step));
    const Ref<Player> hero = pet.player;
    // A hero who comes down from a jump is nearer along the road than in height.
    if (!hero || Distance(pet.object.Position(), place) > step) return;
    if (!hero->isOnPlane())
        TurnAndThen(hero->object.Position(), hero->isMove ? Follow : Stand, true);
    else if (Dot(pet.object.Forward(), hero->object.Forward()) > 0)
        TurnAndThen(hero->object.Position(), Follow, true);
}

void MoveToAttackFollowC::OnBegin() {
    // A turn that leads back into this state starts the time limit afresh.
    endMoveTm = Clock::time + moveTm;
}

void MoveToAttackFollowC::OnStep() {
    FollowC& pet = *target;
    if (!pet.HasTarget()) return SetNext(Follow);
    const Object& enemy = pet.existShootBiont->object;
    // One that turns its back is left alone until it looks round, which a cage never does.
    if (!enemy.Get<Cage>() && Dot(pet.object.Forward(), enemy.Forward()) > 0)
        return TurnAndThen(enemy.Position(), MoveToAttack, false);
    distanceToEnemy = GapTo(enemy.Position());
    // Range is tested before the step, so a pet that is near enough does not fly any closer.
    if (distanceToEnemy <= pet.CanAttackDis) return SetNext(AttackStay);
    MoveForward(toAttackSpeed);
    if (Clock::time >= endMoveTm) SetNext(Follow);
}

void AttackStayFollowC::OnStep() {
    FollowC& pet = *target;
    if (!pet.HasTarget()) return SetNext(Follow);
    if (HasStrayed()) {
        pet.existShootBiont = nullptr;
        // HasStrayed is true only with a hero, so he needs no check of his own here.
        TurnAndThen(pet.player->object.Position(), MoveToPlayer, true);
        return;
    }
    // FindBetterPlace has already chosen the next state when it returns true, and Attack must not
    // replace that choice.
    if (!FindBetterPlace() && Clock::time >= pet.attackTm) SetNext(Attack);
}

bool AttackStayFollowC::FindBetterPlace() const {
    FollowC& pet = *target;
    const float own = pet.object.Position().z, its = pet.existShootBiont->object.Position().z;
    // Range comes before angle: a target too far off is approached first, however steep it lies.
    if (std::abs(own - its) > pet.CanAttackDis) {
        SetNext(MoveToAttack);
        return true;
    }
    if (pet.AngleToTarget() <= FollowC::steepest) return false;
    const float side = own > its ? 1.f : -1.f;
    const float place = its + side * (pet.CanAttackDis + own - its) / 2;
    // With room in the picture the pet backs off on its own side; otherwise, or without a camera,
    // it crosses over.
    const bool isRoom = CameraMgr::self && CameraMgr::self->IsInCameraView(place);
    SetNext(isRoom ? AwayEnemy : MoveToAnotherSide);
    return true;
}

void AttackFollowC::OnBegin() {
    SetActive(target->normalAttack, true);
}

void AttackFollowC::OnLeave() {
    // Done on leaving and not at the clip's end, so that an attack broken off by another state
    // also puts the effect out.
    if (target) SetActive(target->normalAttack, false);
}

void AwayEnemyFollowC::OnStep() {
    if (!target->HasTarget()) return SetNext(Follow);
    // The angle alone ends this flight. AttackStay then tests the range again and may send the pet
    // back in.
    if (target->AngleToTarget() < FollowC::steepest) return SetNext(AttackStay);
    MoveForward(awaySpeed);
}

void MoveToAnotherSideFollowC::OnBegin() {
    if (!target->HasTarget()) return;
    const float gap = target->object.Position().z - target->existShootBiont->object.Position().z;
    // Measured once, on entry, because the gap shrinks and grows again while the pet passes its
    // enemy.
    disZ = (target->CanAttackDis + gap) / 2;
}

void MoveToAnotherSideFollowC::OnStep() {
    if (!target->HasTarget()) return SetNext(Follow);
    const Vector3 enemy = target->existShootBiont->object.Position();
    // The pet has flown on with its back to the enemy, so it must turn before it can shoot.
    if (GapTo(enemy) >= disZ) return TurnAndThen(enemy, AttackStay, false);
    MoveForward(moveSpeed);
}

void MoveToPlayerFollowC::OnBegin() {
    const Ref<Player> hero = target->player;
    isToLeft = hero && hero->object.Position().z < target->object.Position().z;
    thinkTm = Clock::time + thinkCD;
}

void MoveToPlayerFollowC::OnStep() {
    FollowC& pet = *target;
    if (!pet.player) return SetNext(Follow);
    const float step = moveSpeed * Clock::deltaTime;
    const Vector3 place = pet.GetFollowPos();
    // Both are needed: near the place but still outside the picture, it would count as strayed
    // again at once.
    if (GapTo(place) <= step && Tool::CheckIsOutOfCamera(pet.object.Position(), besidePicture))
        return TurnAndThen(pet.player->object.Position(), Follow, true);
    // The course is reconsidered once a second. In between the pet holds it even past the place,
    // which keeps it from swinging to and fro each frame.
    if (Clock::time >= thinkTm) {
        thinkTm = Clock::time + thinkCD;
        isToLeft = place.z < pet.object.Position().z;
    }
    pet.object.Move({0, 0, isToLeft ? -step : step});
}

void RotateFollowC::OnBegin() {
    const FollowC& pet = *target;
    endRotateTm = Clock::time + rotateTm;
    // Either the hero's own angles are taken over, or the pet faces the place: 180 degrees when
    // that has the smaller z, otherwise 0.
    if (pet.beRotateTargetPlayer && pet.player)
        endAngle = pet.player->object.EulerAngles();
    else
        endAngle = {0, pet.rotateTarget.z < pet.object.Position().z ? 180.f : 0.f, 0};
}

void RotateFollowC::OnStep() {
    Object& pet = target->object;
    if (Clock::time < endRotateTm) {
        // Turns fast at first and then ever slower: a frame of 0.02 seconds covers 0.6 of the
        // angle that is left.
        pet.SetEulerAngles(Slerp(pet.EulerAngles(), endAngle, Clock::deltaTime * rotateShare));
        return;
    }
    // The easing never quite arrives, so the angle is set exactly before the action runs; the
    // states that follow fly along Forward and compare it.
    pet.SetEulerAngles(endAngle);
    // The action may ask for the next turn.
    if (const FollowC::Action action = target->actionAfterRotate) action();
}

// A turn that is broken off is over at once: at a slant it would fly into the eye from here on.
void RotateFollowC::OnLeave() {
    if (target && Clock::time < endRotateTm) target->object.SetEulerAngles(endAngle);
}

// It stays hidden until somebody brings it back.
void DeadFollowC::OnClipEnd() {
    target->SetBody(false);
    target->object.Hide();
    // Only the flying stage offers a revival from here.
    if (Data::self->beFlyModel && FlyShootModel::self) FlyShootModel::self->OfferRevival();
}

void AccelerateReadyFollowC::OnBegin() {
    target->SetStandBy(true);
    // Its gun points where it looks, and up there it never turns.
    target->object.SetEulerAngles(Vector3::zero);
    target->object.SetLocalScale(Vector3::one);
    const Ref<FlyShootModel> stage = FlyShootModel::self;
    moveSpeed = 0;
    // The way is spread evenly over the clip: 12 units in 1.5 seconds make a speed of 8. The
    // angles were zeroed above, so forward is along z and the sign fits. Without a stage, a mark
    // or a clip length the speed stays 0.
    if (stage && stage->targetPos && clip.length > 0)
        moveSpeed = (stage->targetPos->Position().z - target->object.Position().z) / clip.length;
    if (target->gandro) target->gandro->SetStateType(PlaneGandro::StateType::Rush);
}

void AccelerateReadyFollowC::OnStep() {
    MoveForward(moveSpeed);
}

void AccelerateReadyFollowC::OnClipEnd() {
    FollowC& pet = *target;
    // The stand-by from OnBegin ends here, before Accelerate takes over.
    pet.SetStandBy(false);
    SetActive(pet.accelerateEffect, true);
    if (FlyShootModel::self) SetActive(FlyShootModel::self->accelerateEffect, true);
    if (BiontHp::IsOf(pet.MyHPTF, pet)) pet.MyHPTF->SetLocalScale(Vector3::zero);
    SetNext(Accelerate);
}
