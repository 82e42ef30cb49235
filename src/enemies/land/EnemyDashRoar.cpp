/*
 * Takes the ram through its entry, charge and roar. The entry hands over to Special, the charge
 * ends in Roar whether it hits or not, and the roar ends in Idle. Entry and charge both call
 * Protect, and BeInvincible is cleared only when the roar has played out.
 */
#include "enemies/land/EnemyDashRoar.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND(EnemyDashRoar, Enemy) {}
BIND(DashRoarEnemyEnter, EnemyState) {}
BIND(DashRoarEnemyDash, EnemyState) {
    FIELDS(dashSpeed, dashhurt, dashHurtWithLevel, hurtType, dashAC);
}
BIND(DashRoarEnemyRoar, EnemyAnimaChangeEvent) {
    FIELD(roraAudio);
}

namespace {
constexpr float momentOfRoar = 0.4f;  // of the clip
}  // namespace

void EnemyDashRoar::SetComeState() {
    ComeInWith("Enter", StateEnum::Enter);
}

void DashRoarEnemyEnter::OnEnter() {
    EnemyState::OnEnter();
    Protect();
}

void DashRoarEnemyEnter::OnStep() {
    const float z = target->object.Position().z;
    const bool isInView = CameraMgr::self->IsInCameraView3(z, 2 * target->bodyWidth);
    if (isInView || target->CheckAttackTargetInRect())
        target->SetState(Special);
    else
        target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
}

void DashRoarEnemyDash::OnEnter() {
    EnemyState::OnEnter();
    Protect();
    const Ref<Player> hero = Data::self->CurPlayer;
    const float way = hero ? target->object.Position().z - hero->object.Position().z : 0;
    // The charge is timed by where the hero stands now: 12 away at dashSpeed 8 gives 1.5 seconds,
    // even if he moves on. Without a hero it ends at the first step.
    endDashTm = Clock::time + std::abs(way) / dashSpeed;
}

void DashRoarEnemyDash::OnStep() {
    if (Clock::time >= endDashTm) {
        target->SetState(Roar);
    } else if (target->CheckAttackTargetInRect()) {
        SoundEffectMgr::self->SetPlayEffectAC(dashAC);
        // The change to Roar below keeps this to one hit per charge. With dashhurt 20,
        // dashHurtWithLevel 5 and chapter level 3 it deals 35.
        const int damage = dashhurt + Data::self->GetChapterLv() * dashHurtWithLevel;
        target->moveTargetObj->SetReceiveAttack(damage, Vector3::zero, false, hurtType, 0, false);
        target->SetState(Roar);
    } else {
        target->object.MoveOwn({0, 0, dashSpeed * Clock::deltaTime});
    }
}

void DashRoarEnemyRoar::OnEnter() {
    // Without this reset a second roar would make no sound and not shake the screen.
    isShaked = false;
    EnemyAnimaChangeEvent::OnEnter();
}

void DashRoarEnemyRoar::OnStep() {
    if (!isShaked && clip.normalizedTime >= momentOfRoar) {
        isShaked = true;
        SoundEffectMgr::self->SetPlayEffectAC(roraAudio);
        if (CameraMgr::self) CameraMgr::self->shakeScreen(ShakeType::shakeType1);
    } else if (isShaked && HasPlayed()) {
        target->BeInvincible = false;
        target->SetState(Idle);
    }
}
