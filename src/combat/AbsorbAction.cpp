#include "combat/AbsorbAction.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/Clock.h"
#include "engine/physics/Collider.h"
#include "player/Player.h"

BIND(AbsorbAction, Component) {
    FIELDS(damageIntervalTime, damageACIntervalTime, absorbPoint);
    FIELDS(baseAttack, attackAddWithLevel, hurtType, beAbsorbRole);
}

namespace {
constexpr float catchTime = 0.1f;
}  // namespace

void AbsorbAction::OnCreate() {
    myBoxCollider = Get<BoxCollider>();
}

void AbsorbAction::OnShow() {
    beDamagePause = true;
    beAbsorbRole = false;
    curAttack = baseAttack + attackAddWithLevel * Data::self->GetChapterLv();
    myBoxCollider->SetOn(true);
    Tool::SetCoroutine(
        *this, [this] { myBoxCollider->SetOn(false); }, catchTime);
}

void AbsorbAction::OnTriggerEnter(Object& other) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (other.layer != Data::self->playerLayer || !hero) return;
    hero->StartBossSkillMove(absorbPoint);
    beAbsorbRole = true;
    beDamagePause = false;
    curAttackACTM = 0;
}

void AbsorbAction::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!beAbsorbRole || !hero) return;
    if (!beDamagePause) {
        beDamagePause = true;
        Hurt(HurtType::Red);
        Tool::SetCoroutine(
            *this, [this] { beDamagePause = false; }, damageIntervalTime);
    }
    curAttackACTM -= Clock::deltaTime;
    if (curAttackACTM >= 0) return;
    curAttackACTM = damageACIntervalTime;
    SoundEffectMgr::self->SetPlayEffectAC(hero->hurtAC);
}

void AbsorbAction::OnHide() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (Pool::isWarmingUp || !beAbsorbRole || !hero) return;
    if (hero->BeBossSkillMove()) Hurt(hurtType);
    hero->EndBossSkillMove();
}

void AbsorbAction::Hurt(HurtType type) const {
    Data::self->CurPlayer->SetReceiveAttack(curAttack, Vector3::zero, false, type, 0, false);
}
