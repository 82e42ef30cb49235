/*
 * Lets the hero's shots wear down a prop, which at zero health is thrown by physics and hidden
 * three seconds later.
 */
#include "world/Decoration.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/physics/Body.h"
#include "player/Player.h"

BIND(Decoration, Biont) {
    FIELDS(maxHP, force);
}

void Decoration::OnCreate() {
    thisRigidbody = Get<Body>();
}

void Decoration::SetReceiveAttack(int attack, Vector3, bool, HurtType, float, bool) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || !GetBeInCamera()) return;
    // The shot bursts on the side that it came from.
    const Vector3 place = object.Position();
    // One unit from the prop towards the hero, so the blast pushes it away from him.
    ReceiveAttack(attack, place + (hero->object.Position() - place).Normalized());
}

void Decoration::ReceiveAttack(int attack, Vector3 explosionPosition) {
    // Hits during its flight neither push it again nor start a second timer.
    if (isDead) return;
    maxHP -= attack;
    if (maxHP > 0) return;
    Log::Passing("没血了");
    isDead = true;
    thisRigidbody->useGravity = true;
    thisRigidbody->PushFromBlast(force, explosionPosition, 0, 0.8f);
    constexpr float secondsInAir = 3;
    Tool::SetCoroutine(
        *this, [this] { object.Hide(); }, secondsInAir);
}
