/*
 * Plays the pigs' clips around the boss's special attacks and lets the ends of two of them drive
 * the boss. GetReady notes the attack in attackI and starts the signs; the end of the last pig's
 * SpecialStart begins that attack, and the end of the first pig's SpecialEnd leads on to attack 2
 * or back to the usual attacks. Each PigShow hands its state to the animator by number, and once
 * beDead is set it accepts only the states of defeat.
 */
#include "bosses/ThreePigMgr.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"

BIND(ThreePigMgr, Component) {
    FIELDS(pigShows, special1Audio, special2Audio, comeAudio, provocationAuido);
    FIELDS(deadAudio, pigDeadAudio);
}
BIND_ENUM(PigShow::ShowEnum, None, SpecialEnd, SpecialStart, Hurt, Idle, ComeProvocation,
          CarProvocation, Down, LandEscape, LandProvocation, SpecialMiddle)
BIND_RECORD(PigShow::SpecialAction) {
    FIELDS(beHasSpecialStart, beHasSpecialMiddle, beHasSpecialEnd);
}
BIND(PigShow, Component) {
    FIELDS(id, specialAction, curShowEnum);
}
BIND(ComeProvocation, StateBehaviour) {}
BIND(CarProvocationPigShow, StateBehaviour) {}
BIND(HurtPigShow, StateBehaviour) {}
BIND(SpecialStart, StateBehaviour) {}
BIND(SpecialMiddlePigShow, StateBehaviour) {}
BIND(SpecialEnd, StateBehaviour) {}
BIND(DownPigShow, StateBehaviour) {}
BIND(LandProvocationPigShow, StateBehaviour) {}
BIND(LandEscape, StateBehaviour) {
    FIELD(escapeTm);
}

namespace {
// Used both as places in pigShows and as values of PigShow::id, so the list must be in the order
// of the ids.
constexpr int first = 0, last = 2;  // who give the signs
constexpr int usualStart = 2;       // of the first pig's clips
constexpr float timeToGround = 0.5f;

int EitherOf2() {
    return Random::game.Below(0, 2);
}
}  // namespace

void ThreePigMgr::OnShow() {
    bossShoePig = Get<BossShoePig>();
    // The pigs' states reach the boss through this link when their clips end.
    for (const Ref<PigShow>& pig : pigShows) pig->crew = *this;
}

void ThreePigMgr::SetComeProvocation() {
    for (const Ref<PigShow>& pig : pigShows) pig->SetState(PigShow::ShowEnum::ComeProvocation);
    SoundEffectMgr::self->SetPlayEffectAC(comeAudio);
}

void ThreePigMgr::SetCarProvocation() {
    for (const Ref<PigShow>& pig : pigShows) pig->SetState(PigShow::ShowEnum::CarProvocation);
    SoundEffectMgr::self->SetPlayEffectAC(provocationAuido);
}

void ThreePigMgr::SetHurt() {
    for (const Ref<PigShow>& pig : pigShows) pig->SetState(PigShow::ShowEnum::Hurt);
}

void ThreePigMgr::GetReady(int attack) {
    // The end of the sign reads this to know which attack to begin.
    attackI = attack;
    pigShows[first]->SetSpecialStart(usualStart);
    // The last pig needs a start clip at both 0 and 1: a missing one is skipped silently, and then
    // no clip end would begin the attack.
    pigShows[last]->SetSpecialStart(EitherOf2());
    SoundEffectMgr::self->SetPlayEffectAC(attack == 1 ? special1Audio : special2Audio);
}

void ThreePigMgr::SetSpecialAttack2Ready() {
    bossShoePig->SetSpecialAttack2Times();
    GetReady(2);
}

void ThreePigMgr::SetSpecialAttack(int index) {
    for (const Ref<PigShow>& pig : pigShows) pig->SetSpecialMiddle(index);
}

void ThreePigMgr::SetSpecialAttackEnd() {
    pigShows[last]->SetSpecialEnd(0);
    // Here the first pig is the clock, so it is the one that needs end clips at both 0 and 1.
    pigShows[first]->SetSpecialEnd(EitherOf2());
}

void ThreePigMgr::BeginSpecialAttack() {
    if (attackI == 1) {
        bossShoePig->mSpecialAttack1Time = 0;
        bossShoePig->SetSpecialAttack1();
    } else {
        bossShoePig->mSpecialAttack2Time = 0;
        bossShoePig->SetSpecialAttack2();
    }
}

// Attack 1 is followed by the signs for attack 2, and attack 2 by the usual attacks from the first
// one on.
void ThreePigMgr::GoOnAfterSpecialAttack() {
    if (attackI == 1) {
        SetSpecialAttack2Ready();
    } else {
        bossShoePig->curAttackI = 0;
        bossShoePig->SetState(Enemy::StateEnum::Attack);
    }
}

void ThreePigMgr::SetDead() {
    for (const Ref<PigShow>& pig : pigShows) pig->SetDead(object);
}

void ThreePigMgr::SetDown() {
    for (const Ref<PigShow>& pig : pigShows) {
        pig->SetState(PigShow::ShowEnum::Down);
        // Brings the pig down to the height of the crew's own object while its Down clip plays.
        Tween::MoveYTo(pig->object, object.Position().y, timeToGround);
    }
    SoundEffectMgr::self->SetPlayEffectAC(deadAudio);
    SoundEffectMgr::self->SetPlayEffectAC(pigDeadAudio);
}

void PigShow::OnCreate() {
    animator = GetInChildren<Animator>();
    // SetDead moves the pig to another parent, so its seat is remembered here for OnShow.
    oriParent = object.Parent();
    oriLocalPos = object.LocalPosition();
}

void PigShow::OnShow() {
    beDead = false;
    // A jump to the ground that is still running would pull the pig away from its seat again.
    Tween::StopAll(object);
    object.SetParent(oriParent, false);
    object.SetLocalPosition(oriLocalPos);
    object.SetLocalScale(Vector3::one);
    // With beDead cleared and None as the current state, SetState cannot refuse Idle as forbidden
    // or repeated.
    curShowEnum = ShowEnum::None;
    SetState(ShowEnum::Idle);
}

void PigShow::SetState(ShowEnum showEnum) {
    const bool isOfDefeat = showEnum == ShowEnum::Down || showEnum == ShowEnum::LandProvocation ||
                            showEnum == ShowEnum::LandEscape;
    // A dead pig ignores Hurt, for example, but still takes Down. A repeated state is dropped and
    // does not reach the animator.
    if ((beDead && !isOfDefeat) || showEnum == curShowEnum) return;
    animator->SetInteger("StateI", static_cast<int>(showEnum));
    curShowEnum = showEnum;
}

void PigShow::SetSpecialStart(int index) {
    // The index must lie within specialAction; only the flag is checked here.
    if (!specialAction[index].beHasSpecialStart) return;
    animator->SetInteger("StartI", index);
    SetState(ShowEnum::SpecialStart);
}

void PigShow::SetSpecialMiddle(int index) {
    if (!specialAction[index].beHasSpecialMiddle) return;
    animator->SetInteger("MiddleI", index);
    SetState(ShowEnum::SpecialMiddle);
}

void PigShow::SetSpecialEnd(int index) {
    if (!specialAction[index].beHasSpecialEnd) return;
    animator->SetInteger("EndI", index);
    SetState(ShowEnum::SpecialEnd);
}

void PigShow::SetDead(Object& parent) {
    beDead = true;
    object.SetParent(parent);
}

void SpecialStart::OnClipEnd() {
    PigState::OnClipEnd();
    if (target->id == last) target->crew->BeginSpecialAttack();
}

void SpecialEnd::OnClipEnd() {
    // The return to idle must come first: the crew may start the signs for attack 2 at once, and
    // idle would then overwrite this pig's new state.
    PigState::OnClipEnd();
    if (target->id == first) target->crew->GoOnAfterSpecialAttack();
}

void LandEscape::OnEnter() {
    PigState::OnEnter();
    endTm = Clock::time + escapeTm;
}

void LandEscape::OnStep() {
    // Only the pig with id 0 moves the boss, or it would run at several times its speed.
    if (target->id > first) return;
    BossShoePig& boss = *target->crew->bossShoePig;
    // With an escapeTm of 2 and an escapeSpeed of 10 the boss covers about 20 units along its own
    // z axis.
    boss.object.MoveOwn({0, 0, boss.escapeSpeed * Clock::deltaTime});
    if (Clock::time >= endTm) boss.SetOverEscape();
}
