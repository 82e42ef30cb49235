/*
 * Brings an enemy in through an enter state in which it runs forward, with its sound held, until a
 * target is in attack range, and then lets it roar.
 */
#include "enemies/land/EnemyLTL.h"

#include "engine/Clock.h"

BIND(EnemyLTL, Enemy) {}
BIND(LJLEnemyEnter, EnemyState) {
    FIELDS(dashSpeed, enterAC);
}

void EnemyLTL::SetComeState() {
    ComeInWith("Enter", StateEnum::Enter);
}

void LJLEnemyEnter::OnEnter() {
    EnemyState::OnEnter();
    Protect();
}

void LJLEnemyEnter::OnStep() {
    puffing.Hold(enterAC, true);
    if (target->CheckAttackTargetInRect()) {
        target->SetState(Roar);
        // Only reaching a target ends the protection here, however long the run takes.
        target->BeInvincible = false;
    } else {
        target->object.MoveOwn({0, 0, dashSpeed * Clock::deltaTime});
    }
}

void LJLEnemyEnter::OnLeave() {
    puffing.Hold(enterAC, false);
}
