/*
 * Runs what a special attack does once its object is shown. HandOver gives the member to each
 * placed object that can use it; hits, healing and aiming then read damage or target from their
 * member. The range attack and the healing use rb without a check, so it must be set before they
 * are shown.
 */
#include "player/RabbitSkills.h"

#include "combat/SpawnBullet.h"
#include "core/Data.h"
#include "core/Pool.h"
#include "core/SoundEffectMgr.h"
#include "player/Player.h"
#include "player/RabbitBase.h"

BIND(RabbitShowSkillEffect, ShowSkillEffect) {
    FIELD(rabbit);
}
BIND(RabbitSkillBullet, LobbedBullet) {
    FIELD(rb);
}
BIND(RabbitRangeAttack, Component) {
    FIELDS(attackType, isThinkDis, attackDis, rb, beatEnemyData);
}
BIND(RabbitRotateGun, SetFirePointRotate) {
    FIELD(rabbit);
}
BIND(VykBomb, Component) {
    FIELDS(delayTime, deadEffect, count, daojishiAC);
}
BIND(CurePlayer, Component) {
    FIELDS(isAllCure, rb, showEffect, allEffect, singleEffect);
}

void RabbitShowSkillEffect::HandOver(Object& placed, const Ref<RabbitBase>& rabbit) {
    if (const Ref<RabbitSkillBullet> bomb = placed.Get<RabbitSkillBullet>())
        bomb->SetRabbbit(rabbit);
    if (const Ref<RabbitBullet_detail> zone = placed.Get<RabbitBullet_detail>())
        zone->SetRabbit(rabbit);
    if (const Ref<SpawnBullet> spawner = placed.Get<SpawnBullet>()) spawner->rabbit = rabbit;
}

bool RabbitSkillBullet::IsThrownRight() const {
    return !rb || rb->IsLookRight();
}

void RabbitRangeAttack::OnShow() {
    const Ref<Biont> target = rb->curAttackEnemy;
    if (!target || target->isDead) return;
    // Measured along z alone. With attackDis 5, a member at 10 and a target at 16 are 6 apart,
    // which hits only if isThinkDis is off.
    const float gap = std::abs(rb->object.Position().z - target->object.Position().z);
    if (!isThinkDis || gap <= attackDis)
        RabbitHit{rb->GetDamage(), attackType}.Strike(*target, beatEnemyData);
}

Ref<Biont> RabbitRotateGun::Target() const {
    return rabbit ? Ref<Biont>(rabbit->curAttackEnemy) : nullptr;
}

Sequence VykBomb::Bomb() {
    for (int i = 0; i < count.Count(); ++i) {
        for (int other = 0; other < count.Count(); ++other) count[other]->SetActive(other == i);
        // The first tick gives way to a loop that sounds.
        if (i > 0 || !SoundEffectMgr::self->IsLoopPlaying())
            SoundEffectMgr::self->SetPlayEffectAC(daojishiAC);
        // The figures share the delay evenly: 3 seconds over three figures make 1 each. An empty
        // list skips the loop, and with it this division, and bursts at once.
        co_await Seconds(delayTime / static_cast<float>(count.Count()));
    }
    if (deadEffect) Data::self->objectPool->SetSpawn(deadEffect, object.Position());
    Pool::SetRecycleOrDestroy(object);
}

void CurePlayer::Cure() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    hero->AddHp(rb->GetDamage(), singleEffect);
    if (!showEffect) return;
    showEffect->Show();
    showEffect->LookAt(hero->object.Position());
}

void CurePlayer::CureAll() {
    const int healing = rb->GetDamage();
    const Ref<Player> hero = Data::self->CurPlayer;
    bool isAnyHealed = hero && hero->AddHp(healing, singleEffect);
    // AddHp stands left of the "or", so each member is healed even after an earlier one has
    // reported success.
    for (const Ref<RabbitBase>& member : RabbitMgr::self->rabbitList)
        isAnyHealed = member->AddHp(healing, singleEffect) || isAnyHealed;
    if (isAnyHealed && hero && allEffect)
        Data::self->objectPool->SetSpawn(allEffect, hero->object.Position());
}

void CurePlayer::OnHide() {
    // Cure shows the beam again only if there is a hero to point it at.
    SetActive(showEffect, false);
}
