/*
 * Rides the cyclist in until it can fight, and overrides how it takes effects and dies. Of all
 * hurt types only Red reaches Enemy's handling.
 */
#include "enemies/land/EnemyBicycle.h"

#include "engine/Clock.h"

BIND(EnemyBicycle, Enemy) {}
BIND(BicycleEnemyEnter, EnemyState) {}

void EnemyBicycle::SetComeState() {
    ComeInWith("Enter", StateEnum::Enter);
}

void EnemyBicycle::SetHurtTypeBuff(HurtType hurtType, Vector3 force, float debuffTm) {
    if (hurtType == HurtType::Red) Enemy::SetHurtTypeBuff(hurtType, force, debuffTm);
}

void EnemyBicycle::GoToDead() {
    isHaveDeadLine = false;
    Enemy::GoToDead();
}

void BicycleEnemyEnter::OnStep() {
    // A missing move target ends the ride as well, or it would go on without a goal.
    const bool hasArrived = !target->CheckMoveTarget() || target->CheckAttackTargetInRect();
    if (hasArrived)
        target->SetState(Idle);
    else
        target->object.MoveOwn({0, 0, target->MoveSpeed * Clock::deltaTime});
}
