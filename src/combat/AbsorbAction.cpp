/*
 * Catches the hero with a collider that is on for a tenth of a second, then hurts him until the
 * component is hidden. OnTriggerEnter ties him to absorbPoint and sets beAbsorbRole, OnFrame runs
 * separate timers for damage and cries, and OnHide deals the last hit and lets him go.
 */
#include "combat/AbsorbAction.h"

#include "core/Data.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/animation/Tween.h"
#include "engine/physics/Collider.h"
#include "player/Driver.h"
#include "player/Player.h"

BIND(AbsorbAction, Component) {
    FIELDS(damageIntervalTime, damageACIntervalTime, absorbPoint, pullTime);
    FIELDS(baseAttack, attackAddWithLevel, hurtType, beAbsorbRole);
}

namespace {
constexpr float catchTime = 0.1f, flightBack = 0.3f;  // seconds
}  // namespace

void AbsorbAction::OnCreate() {
    myBoxCollider = Get<BoxCollider>();
    if (absorbPoint) usualPoint = absorbPoint->LocalPosition();
}

void AbsorbAction::OnShow() {
    beDamagePause = true;
    beAbsorbRole = false;
    // With the defaults, chapter level 3 gives 30 + 5 * 3 = 45 a hit.
    curAttack = baseAttack + attackAddWithLevel * Data::self->GetChapterLv();
    myBoxCollider->SetOn(true);
    Tool::SetCoroutine(
        *this, [this] { myBoxCollider->SetOn(false); }, catchTime);
}

void AbsorbAction::OnTriggerEnter(Object& other) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (other.layer != Data::self->playerLayer || !hero) return;
    // The point must be at his body before he is tied to it, or he would jump instead of being
    // drawn in.
    if (pullTime > 0) PullIn(*hero->MyTFBody);
    hero->StartBossSkillMove(absorbPoint);
    beAbsorbRole = true;
    beDamagePause = false;
    // The next frame takes this below zero, so the first cry comes at once.
    curAttackACTM = 0;
}

void AbsorbAction::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!beAbsorbRole || !hero) return;
    if (!beDamagePause) {
        // Closed before the hit and opened again by the timer, so there is one hit per
        // damageIntervalTime.
        beDamagePause = true;
        Hurt(HurtType::Red);
        Tool::SetCoroutine(
            *this, [this] { beDamagePause = false; }, damageIntervalTime);
    }
    curAttackACTM -= Clock::deltaTime;
    if (curAttackACTM >= 0) return;
    curAttackACTM = damageACIntervalTime;
    SoundEffectMgr::self->SetPlayEffectAC(hero->driver ? hero->driver->hurtAC : hero->hurtAC);
}

void AbsorbAction::OnHide() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!beAbsorbRole || !hero) return;
    // If he has already left the skill move he is spared the last hit, but LetGo still runs.
    if (hero->BeBossSkillMove()) Hurt(hurtType);
    LetGo();
}

void AbsorbAction::PullIn(const Object& body) {
    absorbPoint->SetPosition(body.Position());
    Tween::LocalMoveTo(absorbPoint, usualPoint, pullTime);
}

void AbsorbAction::LetGo() {
    Player& hero = *Data::self->CurPlayer;
    // Read before the move ends, so that the flight back starts where he was held.
    const Vector3 held = hero.MyTFBody->Position();
    hero.EndBossSkillMove();
    hero.MyTFBody->SetPosition(held);
    Tween::LocalMoveTo(hero.MyTFBody, Vector3::zero, flightBack);
}

void AbsorbAction::Hurt(HurtType type) const {
    Data::self->CurPlayer->SetReceiveAttack(curAttack, Vector3::zero, false, type, 0, false);
}
