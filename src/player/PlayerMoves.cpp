// What others make the hero do: ride on a platform, hang in an enemy's grip, wait for a driver.
#include "core/Data.h"
#include "engine/physics/Body.h"
#include "player/Driver.h"
#include "player/Player.h"
#include "player/RabbitBase.h"
#include "player/RabbitMgr.h"
#include "ui/float/BiontHp.h"
#include "world/ElevatorMove.h"

void Player::SetAboutPlane(bool isEnter, Ref<ElevatorMove> move) {
    elevatorMove = isEnter ? move : nullptr;
    mIsOnPlane = isEnter && move;
    if (!isEnter) thisRigidbody->velocity = Vector3::zero;
    thisRigidbody->useGravity = true;
    object.SetParent(mIsOnPlane ? move->myTF : nullptr);
    if (!RabbitMgr::self) return;
    for (const Ref<RabbitBase>& member : RabbitMgr::self->rabbitList) member->SetOnPlane(isEnter);
}

void Player::SetWaitSheep(bool isActive) {
    SetOn(isActive);
    if (driver && driver->IsOn() == isActive) driver->SetOn(!isActive);
    if (!BiontHp::IsOf(MyHPTF, *this)) SetHpInit(false);
    MyHPTF->SetActive(isActive);
}

void Player::StartBossSkillMove(Ref<Object> tra) {
    if (isDead) return;
    bossSkillMoveTra = tra;
    isBossSkillMove = true;
}

void Player::EndBossSkillMove() {
    isBossSkillMove = false;
    MyTFBody->SetLocalPosition(Vector3::zero);
    MyTFBody->SetLocalRotation({});
}
