#include "enemies/sky/EliteEnemy.h"

#include "engine/Clock.h"
#include "world/FlyShootModel.h"

BIND(EliteEnemy, SpecialEnemy) {
    FIELDS(attackTime, attackDelayTime, spikes, BeAttack);
}
BIND(EliteEyeEnemy, EliteEnemy) {}
BIND(AttackEliteEyeEnemy, ObjectAttack) {}

void EliteEnemy::SubInit() {
    ShowSpikes(true);
}

void EliteEnemy::ShowSpikes(bool areOut) {
    BeAttack = areOut;
    curAttackTime = areOut ? attackTime : 0;
    curAttackDelayTime = areOut ? 0 : attackDelayTime;
    SetActive(spikes, areOut);
}

void EliteEnemy::SubUpdate() {
    float& left = BeAttack ? curAttackTime : curAttackDelayTime;
    left -= Clock::deltaTime;
    if (left <= 0) ShowSpikes(!BeAttack);
}

void EliteEnemy::AttackBiont(Object& other) {
    HitOnContact(other);
    if (FlyShootModel::self && FlyShootModel::self->isAccelerate) SetDead();
}

void EliteEnemy::OnTriggerEnter(Object& other) {
    if (!isDead && IsCraft(other)) AttackBiont(other);
}

void EliteEnemy::OnTriggerStay(Object& other) {
    if (!isDead && BeAttack && IsCraft(other)) AttackBiont(other);
}
