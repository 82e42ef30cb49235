/*
 * Keeps an enemy in the air: without gravity, flyheigh above the hero's height when it appears,
 * with its shadow at the hero's height below it.
 */
#include "combat/SkyEnemy.h"

#include "core/Data.h"
#include "engine/physics/Body.h"
#include "player/Player.h"

BIND(SkyEnemy, Enemy) {
    FIELD(flyheigh);
}

void SkyEnemy::SubOnEnable() {
    myRigidbody->useGravity = false;
    if (const Ref<Player> hero = Data::self->CurPlayer)
        object.SetY(hero->object.Position().y + flyheigh);
    SetShadowPos();
}

void SkyEnemy::SetShadowPos() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!shadowTF || !hero) return;
    const Vector3 own = object.Position();
    shadowTF->SetPosition({own.x, hero->object.Position().y, own.z});
}

// Only HardHurt and Red have an effect here; other kinds are ignored, as is everything while a
// debuff is active or it is in the Up or Adsorption state.
void SkyEnemy::SetHurtTypeBuff(HurtType hurtType, Vector3, float) {
    const bool isDeaf = curStateType == StateEnum::Up || curStateType == StateEnum::Adsorption;
    if (isDeaf || curDebuffType != HurtType::NON) return;
    if (hurtType == HurtType::HardHurt) SetState(StateEnum::Hurt);
    if (hurtType == HurtType::Red) SetTurnRed();
}
