/*
 * Handles the walker's entry, blows and death, and the change to a bigger boss where the level has
 * one. Dying has two ends: either the object is hidden and the count of fighting bosses drops, or
 * the body vanishes and the pilot's angry clip leads to the next boss. The blow is a component of
 * its own that strikes when it is shown.
 */
#include "bosses/Boss0_0.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "core/Tool.h"
#include "engine/physics/Physics.h"
#include "world/CameraMgr.h"

BIND(Boss0_0, LandBoss) {
    FIELD(IsHaveBigBoss);
}
BIND(EnterBoss0_0, BossEnter) {}
BIND(AttackBoss0_0, BossAttack) {}
BIND(ShowRobotPreBoss0_0, EnemyState) {
    FIELDS(DurnoAngry, showBossDelay, BigBoss);
}
BIND(Boss0_0Attack, Component) {
    FIELDS(AttackDistance, KnifeLightTFs, attackEnemyEffectObjs, attackSpeakACs);
    FIELDS(Damage, DamageAddWithLevel, hurtType, DebuffTm, IsShackScreen);
}

void Boss0_0::SubOnEnable() {
    CountAsFighting();
    LandBoss::SubOnEnable();
}

// isDead is set later, in StartDead, once the effects are over. Until then the boss is out of the
// list of enemies but still counted.
void Boss0_0::setDead() {
    if (isDead) return;
    if (IsHaveBigBoss) HoldHero();  // he would drive on to where the bigger one rises
    SetState(StateEnum::Idle);
    Data::self->curGroundEnemyBionts.Remove(this);
    ShowDead();
}

// The room counts it until it has burst, or the win would hide it before that.
Sequence Boss0_0::StartDead() {
    co_await ShowDeadEffects();
    ShowBody(false);
    if (IsHaveBigBoss) {
        // The count of bosses is left as it is here, so the room doesn't take the fight as won
        // before the bigger one has come.
        SetState(StateEnum::ShowRobotPre);
        isDead = true;
    } else {
        Data::self->curAttackBossNum -= 1;
        isDead = true;
        object.Hide();
    }
}

void EnterBoss0_0::OnEnter() {
    BossEnter::OnEnter();
    Own().PilotPlays("Start");
}

void AttackBoss0_0::OnEnter() {
    BossAttack::OnEnter();
    if (target->curAttackI == 0) Own().PilotPlays("Happy");
}

void ShowRobotPreBoss0_0::OnEnter() {
    StateOf::OnEnter();
    isSet = false;
    Own().PilotPlays("Angry");
    SoundEffectMgr::self->SetPlayEffectAC(DurnoAngry);
}

void ShowRobotPreBoss0_0::OnClipEnd() {
    // The end of the clip can be reported again while the delay runs; the flag keeps a second boss
    // from being spawned.
    if (std::exchange(isSet, true)) return;
    // Boss and template are copied into the closure, which runs after this call has returned.
    const auto handOver = [boss = target, next = BigBoss] {
        const Ref<Object> spawned = Data::self->objectPool->SetSpawn(next, boss->object.Position());
        if (const Ref<Enemy> enemy = spawned->Get<Enemy>())
            enemy->SpawnInit(false, IdleType::Idle0);
        // Hidden last, because the delay runs on this object and its position is needed for the
        // spawn.
        boss->object.Hide();
    };
    Tool::SetCoroutine(*target, handOver, showBossDelay);
}

void Boss0_0Attack::OnShow() {
    // With Damage 10, DamageAddWithLevel 2 and a chapter level of 3, each target takes 16.
    const int damage = Damage + DamageAddWithLevel * Data::self->GetChapterLv();
    for (const Ref<Object>& light : KnifeLightTFs) SetActive(light, true);
    for (const Ref<Object>& hit :
         Physics::InSphere(object.Position(), AttackDistance, Data::self->playerLayerMask)) {
        const Ref<Biont> target = hit->Get<Biont>();
        // The search returns objects of the player's layers, and one without a Biont can't take
        // damage.
        if (!target) continue;
        target->SetReceiveAttack(damage, Vector3::zero, false, hurtType, DebuffTm, false);
        for (const Ref<Object>& effect : attackEnemyEffectObjs)
            Data::self->objectPool->SetSpawn(effect, target->object.Position());
    }
    if (IsShackScreen) CameraMgr::self->shakeScreen(ShakeType::shakeType1);
    SoundEffectMgr::self->SetPlayEffectAC(attackSpeakACs);
}
