/*
 * Moves a member from state to state. Once it has come in, MoveRabbit chooses between its slot, an
 * enemy, an attack and a special idle, and AttackRabbit and SpecialIdleRabbit lead back to Move.
 * They share shootTm: Move counts the wait before an attack with it, and Attack restarts it to
 * count the attack's length. While isOnBoard is set, the steps of both Move and Attack do nothing.
 */
#include "player/RabbitStates.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"

BIND(RabbitState, StateBehaviour) {}
BIND(ComeRabbit, RabbitState) {}
BIND(ShowRabbit, RabbitState) {}
BIND(MoveRabbit, RabbitState) {
    FIELD(specialIdleCd);
}
BIND(IdleRabbit, RabbitState) {}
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

bool RabbitState::IsOutOfRange() const {
    return target->GapToSlot() >= target->maxDisFormPlayer || !target->GetBeInCamera();
}

bool RabbitState::HasLivingTarget() const {
    return target->curAttackEnemy && !target->curAttackEnemy->isDead;
}

void RabbitState::HideWeapon() const {
    if (target && target->curStateType != Attack) SetActive(target->normalAttack, false);
}

void ComeRabbit::OnEnter() {
    RabbitState::OnEnter();
    // The time that the way in takes: an enterPosZ of -12 at speed 6 gives 2 seconds. The speed
    // must not be zero, or the run would not end.
    endMoveTm = Tool::time + std::abs(target->enterPosZ) / target->moveSpeed;
}

void ComeRabbit::OnStep() {
    if (Tool::time < endMoveTm) {
        target->object.MoveOwn({0, 0, target->moveSpeed * Tool::deltaTime});
        return;
    }
    target->isStandBy = false;
    target->SetState(Move);
}

void ShowRabbit::OnEnter() {
    RabbitState::OnEnter();
    for (const Ref<Object>& part : target->showNeedHide) part->Hide();
}

void ShowRabbit::OnClipEnd() {
    target->SetState(Move);
    for (const Ref<Object>& part : target->showNeedHide) part->Show();
}

void MoveRabbit::OnEnter() {
    RabbitState::OnEnter();
    specialIdleTm = 0;
    // The wait for perShootTime starts with the return to this state, not with the last shot.
    target->shootTm = 0;
}

void MoveRabbit::OnStep() {
    if (Data::self->isOnBoard) return;
    target->shootTm += Tool::deltaTime;
    if (IsOutOfRange()) {
        target->DoMove(target->moveTar);
        specialIdleTm = 0;
        return;
    }
    if (!CheckAttack()) KeepToSlot();
}

bool MoveRabbit::CheckAttack() {
    return target->curAttackEnemy && Approach(target->curAttackEnemy);
}

bool MoveRabbit::Approach(const Ref<Biont>& enemy) {
    const float z = enemy->object.Position().z;
    const float gap = std::abs(z - target->object.Position().z);
    const float gapToSlot = target->moveTar ? std::abs(z - target->moveTar->Position().z) : gap;
    // With canAttackDis 8 and maxDisFormPlayer 10, an enemy 12 away is chased only while it is
    // less than 18 from the slot. Beyond that the member stands, and the false result lets
    // KeepToSlot take over. Nearer than 8 it stays and answers true even while it waits to shoot,
    // so that KeepToSlot doesn't pull it away.
    if (gap > target->canAttackDis && gapToSlot < target->maxDisFormPlayer + target->canAttackDis) {
        target->DoMove(enemy->object);
        return true;
    }
    target->Stand();
    if (gap >= target->canAttackDis) return false;
    if (target->shootTm > target->perShootTime) target->SetState(Attack);
    return true;
}

void MoveRabbit::KeepToSlot() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || hero->isMove || target->GapToSlot() >= target->distanceWithHero ||
        !target->IsAtSlotHeight()) {
        // Idle time has to pass in one stretch: a moving hero or a member off its slot starts it
        // over.
        specialIdleTm = 0;
        if (hero) target->DoMove(target->moveTar);
        return;
    }
    specialIdleTm += Tool::deltaTime;
    if (specialIdleTm > specialIdleCd) {
        target->SetState(IdleSpecial);
        return;
    }
    target->Stand();
    target->SetRotation(hero->IsLookRight());
}

void SpecialIdleRabbit::OnStep() {
    if (const Ref<Player> hero = Data::self->CurPlayer; hero && hero->isMove)
        target->SetState(Move);
}

void AttackRabbit::OnEnter() {
    RabbitState::OnEnter();
    target->shootTm = 0;
    SetActive(target->normalAttack, true);
}

void AttackRabbit::OnStep() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!BreakOff(hero ? Ref<Object>(hero->object) : nullptr)) Aim();
}

// True means that Aim must be skipped. Aim uses curAttackEnemy without a check, and false is
// answered only with a living target.
bool AttackRabbit::BreakOff(const Ref<Object>& wayBack) {
    if (Data::self->isOnBoard) return true;
    const bool isOutOfRange = !Data::self->CurPlayer || IsOutOfRange();
    if (isOutOfRange) target->DoMove(wayBack);
    target->shootTm += Tool::deltaTime;
    // A perShootTime of zero lifts the time limit, so the attack lasts until range or target ends
    // it.
    const bool isOver = target->shootTm > target->shootDuration && target->perShootTime > 0;
    const bool isDone = isOutOfRange || isOver || !HasLivingTarget();
    // Whom a vacuum pulls can't leave this state.
    if (isDone) target->SetState(Move);
    return isDone;
}

void AttackRabbit::Aim() {
    const Biont& enemy = *target->curAttackEnemy;
    if (enemy.BeInvincible) return target->SetState(Move);
    const Vector3 aim = target->curAttackEnemy->GetShootTarPos();
    const Vector3 way = aim - target->object.Position();
    target->SetRotation(way.z >= 0);
    const float angle = Tool::GetRadianToAngle(std::atan2(std::abs(way.y), std::abs(way.z)));
    // Finds the first limit above the angle: 10 degrees give pose 0, exactly 15 give 1, 50 give 2
    // and 80 give 3, past the last limit.
    const auto pose = std::upper_bound(aimPoses.begin(), aimPoses.end(), angle);
    animator->SetInteger("AttackI", static_cast<int>(pose - aimPoses.begin()));
    if (!target->shootpoint.IsEmpty()) target->shootpoint[0]->LookAt(aim);
}

void SpecialAttackRabbit::OnEnter() {
    RabbitState::OnEnter();
    // The skill acts on being shown, so it has to be hidden until OnStep reaches its point in the
    // clip.
    SetActive(target->specialAttack.SpecialAttackTF, false);
}

void SpecialAttackRabbit::OnStep() {
    if (clip.normalizedTime >= target->specialAttack.SpecialAttackAnima)
        SetActive(target->specialAttack.SpecialAttackTF, true);
}

void SpecialAttackRabbit::OnLeave() {
    if (target) SetActive(target->specialAttack.SpecialAttackTF, false);
}

void FlyRabbit::OnStep() {
    constexpr float arrival = 1;
    const Vector3 way = target->flyTarget
                            ? target->flyTarget->Position() - target->object.Position()
                            : Vector3::zero;
    const float distance = way.Length();
    // Without a flyTarget the distance is zero and the member dies at once. Leaving here also
    // keeps the division below from a zero distance.
    if (distance <= arrival) return target->Dead();
    // The step is capped at what is left, so it can't overshoot. Speed 10 over 0.02 seconds is
    // 0.2, which is 0.05 of a way of 4.
    target->object.Move(way * (std::min(target->flySpeed * Tool::deltaTime, distance) / distance));
}
