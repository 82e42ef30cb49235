/*
 * Drives the kinds of squad member whose moving, attacking or dying differs from the common
 * states. OnEnter resets timers and weapon, OnStep watches the clip or the way to go and acts
 * through the member's DoMove, SetState or Dead. The CheckAttack overrides return true when they
 * have dealt with the frame themselves. Two kinds end by sinking to the hero's height first.
 */
#include "player/RabbitKindStates.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/animation/Animator.h"
#include "player/Player.h"
#include "world/ChapterMgr.h"

BIND(AttackJux, RabbitState) {}
BIND(MoveVyk, MoveRabbit) {}
BIND(AttackVyk, RabbitState) {}
BIND(AttackEndVyk, RabbitState) {}
BIND(MoveQom, MoveRabbit) {}
BIND(AttackQom, RabbitState) {}
BIND(DeadQom, RabbitState) {}
BIND(MoveRux, MoveRabbit) {}
BIND(AttackRux, RabbitState) {}
BIND(DeadStartRux, RabbitState) {}
BIND(DeadLoopRux, RabbitState) {}
BIND(DeadEndRux, RabbitState) {}

namespace {
// Lets a flying member down beside the hero; false once it is there.
bool Sink(const RabbitBase& member, float height, float speed) {
    // With the hero at y 2 and a height of 1 it sinks until y is 3 or less. Without a hero it
    // counts as landed, so the death still ends.
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || member.object.Position().y <= hero->object.Position().y + height) return false;
    member.object.Move({0, -speed * Tool::deltaTime, 0});
    return true;
}
}  // namespace

void AttackJux::OnEnter() {
    RabbitState::OnEnter();
    target->shootTm = 0;
}

void AttackJux::OnStep() {
    if (BreakOff(target->moveTar)) return;
    // The place within the present round: 2.3 rounds give 0.3, so the weapon opens again in each
    // loop of the clip.
    const float part = clip.normalizedTime - std::floor(clip.normalizedTime);
    SetActive(target->normalAttack, part >= Own().startNormalAnim && part < Own().endNormalAnim);
    Aim();
}

void MoveVyk::OnEnter() {
    MoveRabbit::OnEnter();
    animator->SetInteger("MoveI", 0);
}

void MoveVyk::OnStep() {
    if (Data::self->isOnBoard) return;
    const Ref<Object> marker = Own().target;
    // Until a marker is set it stays with the squad like any other.
    if (!marker) return KeepToSlot();
    target->DoMove(marker);
    animator->SetInteger("MoveI", 1);
    if (std::abs(marker->Position().z - target->object.Position().z) < target->canAttackDis)
        Own().DoAttack();
}

void AttackVyk::OnEnter() {
    RabbitState::OnEnter();
    target->shootTm = 0;
}

void AttackVyk::OnStep() {
    // Tested with >=, because a frame may jump past the exact point; isCreatBomb holds back a
    // second bomb.
    if (clip.normalizedTime >= Own().attackAnimPoint && !Own().isCreatBomb) Own().CreatBomb();
}

void AttackEndVyk::OnStep() {
    target->object.SetRotation(
        Slerp(target->object.Rotation(), target->lookQua, Tool::deltaTime * 10));
}

void MoveQom::OnEnter() {
    // Skips MoveRabbit::OnEnter and resets specialIdleTm itself.
    RabbitState::OnEnter();
    SetActive(target->normalAttack, false);
    specialIdleTm = 0;
}

bool MoveQom::CheckAttack() {
    // Time alone decides; no target is asked for.
    if (target->shootTm <= target->perShootTime) return false;
    target->shootTm = 0;
    target->SetState(SpecialAttack);
    return true;
}

void AttackQom::OnEnter() {
    RabbitState::OnEnter();
    SetActive(target->normalAttack, true);
    target->shootTm = 0;
}

void AttackQom::OnStep() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (Data::self->isOnBoard || !hero) return;
    // Follows while the hero walks or the slot is too far off, else stands and looks his way.
    if (hero->isMove || target->GapToSlot() >= target->distanceWithHero)
        return target->DoMove(target->moveTar);
    target->Stand();
    target->SetRotation(hero->IsLookRight());
}

void DeadQom::OnStep() {
    if (!Sink(*target, Own().landheight, Own().landSpeed)) target->Dead();
}

bool MoveRux::CheckAttack() {
    const Ref<Biont> enemy = target->curAttackEnemy;
    const bool isTooNear =
        enemy && enemy->object.Position().z - target->object.Position().z < Own().bombDis;
    if (!isTooNear || ChapterMgr::self->CurEnemyCreatType != EnemyCreatType::Freedom)
        return MoveRabbit::CheckAttack();
    target->DoMove(Own().targetTF);
    return true;
}

void AttackRux::OnEnter() {
    RabbitState::OnEnter();
    target->shootTm = 0;
    Throw(false);
}

// The bomb itself comes from the weapon.
void AttackRux::Throw(bool isThrown) {
    // Hand and weapon swap the bomb, so just one of them shows it. The flag stops a second throw
    // in the same attack.
    isAttack = isThrown;
    SetActive(Own().selfBomb, !isThrown);
    SetActive(target->normalAttack, isThrown);
}

void AttackRux::OnStep() {
    if (BreakOff(target->moveTar)) return;
    Aim();
    if (clip.normalizedTime >= Own().endNormalAnim) {
        Throw(false);
        target->SetState(Move);
    } else if (clip.normalizedTime >= Own().startNormalAnim && !isAttack) {
        Throw(true);
    }
}

void DeadStartRux::OnEnter() {
    RabbitState::OnEnter();
    SetActive(Own().qiqiuObj, false);
}

void DeadLoopRux::OnStep() {
    // The member is dead by now, but DeadEnd is among the states that SetState still lets through.
    if (!Sink(*target, Own().landheight, Own().landSpeed)) target->SetState(DeadEnd);
}
