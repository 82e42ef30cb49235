/*
 * Lets spikes come and go in turns and hurts the craft on contact. SubUpdate counts down the
 * running phase and ShowSpikes starts the next with its full time. Entering hurts in both phases,
 * staying only while the spikes are out; a ramming craft destroys the ship.
 */
#include "enemies/sky/EliteEnemy.h"

#include "core/SoundEffectMgr.h"
#include "engine/Clock.h"
#include "world/FlyShootModel.h"

BIND(EliteEnemy, SpecialEnemy) {
    FIELDS(attackTime, attackDelayTime, spikes, warning, clank, BeAttack);
}
BIND(EliteEyeEnemy, EliteEnemy) {}
BIND(AttackEliteEyeEnemy, ObjectAttack) {}

namespace {
constexpr float warned = 0.6f;  // seconds before they are out
}

void EliteEnemy::SubInit() {
    ShowSpikes(true);
}

void EliteEnemy::ShowSpikes(bool areOut) {
    BeAttack = areOut;
    curAttackTime = areOut ? attackTime : 0;
    curAttackDelayTime = areOut ? 0 : attackDelayTime;
    SetActive(spikes, areOut);
    SetActive(warning, false);
}

void EliteEnemy::SubUpdate() {
    float& left = BeAttack ? curAttackTime : curAttackDelayTime;
    left -= Clock::deltaTime;
    // With a pause of 2 it warns after about 1.4 seconds. The active warning keeps the sound from
    // starting again each frame.
    if (!BeAttack && left < warned && warning && !warning->IsActive()) {
        warning->Show();
        SoundEffectMgr::self->SetPlayEffectAC(clank);
    }
    if (left <= 0) ShowSpikes(!BeAttack);
}

void EliteEnemy::AttackBiont(Object& other) {
    HitOnContact(other);
    if (FlyShootModel::IsRamming()) BeRammed();
}

void EliteEnemy::OnTriggerEnter(Object& other) {
    if (!isDead && IsCraft(other)) AttackBiont(other);
}

void EliteEnemy::OnTriggerStay(Object& other) {
    if (!isDead && BeAttack && IsCraft(other)) AttackBiont(other);
}
