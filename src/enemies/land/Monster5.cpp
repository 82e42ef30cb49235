/*
 * Throws an ice cream from a pool whenever a helper object is shown, and lets the thrower laugh
 * unless its state or invincibility forbids it.
 */
#include "enemies/land/Monster5.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "enemies/bomfar.h"

BIND(Monster5, Enemy) {
    FIELD(iceCream);
}
BIND(SpawnIceCream, Component) {
    FIELDS(iceCream, monsterFox);
}

void Monster5::SetLaugh() {
    switch (curStateType) {
        case StateEnum::Down:
        case StateEnum::Up:
        case StateEnum::FlyAway:
        case StateEnum::Adsorption:
        case StateEnum::BubbleControl:
        case StateEnum::BubbleDown:
            return;
        default:
            if (!BeInvincible) SetState(StateEnum::Laugh);
    }
}

void SpawnIceCream::OnShow() {
    const Ref<Object> thrown = Data::self->objectPool->SetSpawn(iceCream, object.Position());
    thrown->Get<bomfar>()->monsterFox = monsterFox;
    SetActive(monsterFox->iceCream, false);
    // Hiding itself readies it for the next throw, since showing it is what throws.
    object.Hide();
}
