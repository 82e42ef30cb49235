/*
 * Holds the steps in which single kinds differ from RabbitBase. RabbitPum keeps a pooled marker on
 * its enemy, drops its bomb in CreatBomb and ends through DoAttackEnd, while its OnShow and OnHide
 * restore what one use has changed. Two more kinds count their attacks, and one of these also
 * resets what it carries when shown.
 */
#include "player/RabbitKinds.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "enemies/DeadLine.h"

BIND(RabbitZub, RabbitBase) {}
BIND(RabbitGoldZub, RabbitBase) {}
BIND(RabbitGix, RabbitBase) {
    FIELDS(startNormalAnim, endNormalAnim);
}
BIND(RabbitPum, RabbitBase) {
    FIELDS(bombObj, bombObjNeedHide, targetObj, target, attackAnimPoint);
}
BIND(RabbitVob, RabbitBase) {
    FIELDS(landheight, landSpeed);
}
BIND(RabbitQox, RabbitBase) {
    FIELDS(startNormalAnim, endNormalAnim, selfBomb, qiqiuObj, landheight, landSpeed, bombDis);
    FIELD(targetTF);
}
BIND(RabbitComePath, Component) {}

void RabbitPum::OnShow() {
    RabbitBase::OnShow();
    isCreatBomb = false;
}

void RabbitPum::OnHide() {
    RabbitBase::OnHide();
    SetActive(bombObjNeedHide, true);
    // The marker came from the pool. With the reference cleared, OnFrame spawns a new one for the
    // next enemy.
    if (target) Pool::SetRecycleOrDestroy(*target);
    target = nullptr;
}

void RabbitPum::FindAttackTarget() {
    // The road is searched again only when the enemy is missing, dead or out of the camera.
    if (curAttackEnemy && !curAttackEnemy->isDead && curAttackEnemy->GetBeInCamera()) return;
    FindOnRoad();
}

void RabbitPum::OnFrame() {
    RabbitBase::OnFrame();
    if (!curAttackEnemy || curAttackEnemy->isDead) return;
    if (!target) target = Data::self->objectPool->SetSpawn(targetObj, object.Position());
    target->SetPosition(curAttackEnemy->object.Position());
}

void RabbitPum::CreatBomb() {
    isCreatBomb = true;
    Data::self->objectPool->SetSpawn(bombObj, shootpoint[0]->Position());
    SetActive(bombObjNeedHide, false);
}

void RabbitPum::DoAttackEnd() {
    // Set before SetEnemyTarget, so that this call already finds the member dead.
    isDead = true;
    Data& data = *Data::self;
    data.SetEnemyTarget();
    // Without a line to be carried along it is simply gone.
    if (data.deadLines.IsEmpty()) return Dead();
    SetState(StateEnum::AttackEnd);
    data.objectPool->SetSpawn(data.deadLines.Last(), object.Position())
        ->Get<DeadLine>()
        ->SetDeadMove(*this);
}

void RabbitVob::SetAnimParam(StateEnum stateEnum) {
    if (stateEnum == StateEnum::Attack) ++attackTimes;
    EnterState(stateEnum);
}

void RabbitQox::SetAnimParam(StateEnum stateEnum) {
    if (stateEnum == StateEnum::Attack) ++attackTimes;
    EnterState(stateEnum);
}

void RabbitQox::OnShow() {
    RabbitBase::OnShow();
    // With bombDis 6 the point sits at local z -6.
    targetTF->SetLocalPosition({0, 0, -bombDis});
    SetActive(qiqiuObj, true);
    SetActive(selfBomb, true);
}
