#include "player/RabbitStates.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"
#include "world/CameraMgr.h"

BIND(RabbitState, StateBehaviour) {}
BIND(ComeRabbit, RabbitState) {}
BIND(ShowRabbit, RabbitState) {}
BIND(MoveRabbit, RabbitState) {
    FIELD(specialIdleCd);
}
BIND(SpecialIdleRabbit, RabbitState) {}
BIND(AttackRabbit, RabbitState) {}
BIND(SpecialAttackRabbit, RabbitState) {}
BIND(FlyRabbit, RabbitState) {}
BIND(DeadRabbit, RabbitState) {}
BIND(WinPreRabbit, RabbitState) {}

namespace {
// How steeply a pose aims: below so many degrees from the run.
constexpr std::array aimPoses{15.f, 45.f, 75.f};
}  // namespace

void RabbitState::OnEnter() {
    if (!rb) rb = animator->object.GetInParents<RabbitBase>();
}

void RabbitState::OnUpdate() {
    if (rb->curStateType != state) return;
    OnStep();
    if (HasPlayed() && rb->curStateType == state) OnClipEnd();
}

void RabbitState::OnClipEnd() {
    if (next != None) rb->SetState(next);
}

bool RabbitState::IsOutOfRange() const {
    return rb->GapToSlot() >= rb->maxDisFormPlayer ||
           !CameraMgr::self->IsInCameraView3(rb->object.Position().z, rb->myTFWidth);
}

bool RabbitState::HasLivingTarget() const {
    return rb->curAttackEnemy && !rb->curAttackEnemy->isDead;
}

void RabbitState::HideWeapon() const {
    if (rb && rb->curStateType != Attack) SetActive(rb->normalAttack, false);
}

void ComeRabbit::OnEnter() {
    RabbitState::OnEnter();
    endMoveTm = Tool::time + std::abs(rb->enterPosZ) / rb->moveSpeed;
}

void ComeRabbit::OnStep() {
    if (Tool::time < endMoveTm) {
        rb->object.MoveOwn({0, 0, rb->moveSpeed * Tool::deltaTime});
        return;
    }
    rb->isStandBy = false;
    rb->SetState(Move);
}

void ShowRabbit::OnEnter() {
    RabbitState::OnEnter();
    for (const Ref<Object>& part : rb->showNeedHide) part->Hide();
}

void ShowRabbit::OnClipEnd() {
    rb->SetState(Move);
    for (const Ref<Object>& part : rb->showNeedHide) part->Show();
}

void MoveRabbit::OnEnter() {
    RabbitState::OnEnter();
    specialIdleTm = 0;
    rb->shootTm = 0;
}

void MoveRabbit::OnStep() {
    if (Data::self->isOnBoard) return;
    rb->shootTm += Tool::deltaTime;
    if (IsOutOfRange()) {
        rb->DoMove(rb->moveTar);
        specialIdleTm = 0;
        return;
    }
    if (!CheckAttack()) KeepToSlot();
}

bool MoveRabbit::CheckAttack() {
    return rb->curAttackEnemy && Approach(rb->curAttackEnemy);
}

bool MoveRabbit::Approach(const Ref<Biont>& enemy) {
    const float z = enemy->object.Position().z;
    const float gap = std::abs(z - rb->object.Position().z);
    const float gapToSlot = rb->moveTar ? std::abs(z - rb->moveTar->Position().z) : gap;
    if (gap > rb->canAttackDis && gapToSlot < rb->maxDisFormPlayer + rb->canAttackDis) {
        rb->DoMove(enemy->object);
        return true;
    }
    rb->Stand();
    if (gap >= rb->canAttackDis) return false;
    if (rb->shootTm > rb->perShootTime) rb->SetState(Attack);
    return true;
}

void MoveRabbit::KeepToSlot() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || hero->isMove || rb->GapToSlot() >= rb->distanceWithHero) {
        specialIdleTm = 0;
        if (hero) rb->DoMove(rb->moveTar);
        return;
    }
    specialIdleTm += Tool::deltaTime;
    if (specialIdleTm > specialIdleCd) {
        rb->SetState(IdleSpecial);
        return;
    }
    rb->Stand();
    rb->SetRotation(hero->IsLookRight());
}

void SpecialIdleRabbit::OnStep() {
    if (const Ref<Player> hero = Data::self->CurPlayer; hero && hero->isMove) rb->SetState(Move);
}

void AttackRabbit::OnEnter() {
    RabbitState::OnEnter();
    rb->shootTm = 0;
    SetActive(rb->normalAttack, true);
}

void AttackRabbit::OnStep() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!BreakOff(hero ? Ref<Object>(hero->object) : nullptr)) Aim();
}

bool AttackRabbit::BreakOff(const Ref<Object>& wayBack) {
    if (Data::self->isOnBoard) return true;
    const bool isOutOfRange = !Data::self->CurPlayer || IsOutOfRange();
    if (isOutOfRange) rb->DoMove(wayBack);
    rb->shootTm += Tool::deltaTime;
    const bool isOver = rb->shootTm > rb->shootDuration && rb->perShootTime > 0;
    if (isOutOfRange || isOver || !HasLivingTarget()) rb->SetState(Move);
    return rb->curStateType != Attack;
}

void AttackRabbit::Aim() {
    const Biont& enemy = *rb->curAttackEnemy;
    if (enemy.BeInvincible) return rb->SetState(Move);
    const Vector3 aim = rb->curAttackEnemy->GetShootTarPos();
    const Vector3 way = aim - rb->object.Position();
    rb->SetRotation(way.z >= 0);
    const float angle = Tool::GetRadianToAngle(std::atan2(std::abs(way.y), std::abs(way.z)));
    const auto pose = std::upper_bound(aimPoses.begin(), aimPoses.end(), angle);
    animator->SetInteger("AttackI", static_cast<int>(pose - aimPoses.begin()));
    if (!rb->shootpoint.IsEmpty()) rb->shootpoint[0]->LookAt(aim);
}

void SpecialAttackRabbit::OnEnter() {
    RabbitState::OnEnter();
    SetActive(rb->specialAttack.SpecialAttackTF, false);
}

void SpecialAttackRabbit::OnStep() {
    if (clip.normalizedTime >= rb->specialAttack.SpecialAttackAnima)
        SetActive(rb->specialAttack.SpecialAttackTF, true);
}

void SpecialAttackRabbit::OnLeave() {
    if (rb) SetActive(rb->specialAttack.SpecialAttackTF, false);
}

void FlyRabbit::OnStep() {
    constexpr float arrival = 1;
    const Vector3 way =
        rb->flyTarget ? rb->flyTarget->Position() - rb->object.Position() : Vector3::zero;
    const float distance = way.Length();
    if (distance <= arrival) return rb->Dead();
    rb->object.Move(way * (std::min(rb->flySpeed * Tool::deltaTime, distance) / distance));
}
