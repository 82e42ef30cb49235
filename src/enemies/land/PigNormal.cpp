/*
 * Lowers an enemy from a place set relative to the hero until it is targetH above him, then stops
 * it, makes it vulnerable and starts its countdown.
 */
#include "enemies/land/PigNormal.h"

#include "core/Data.h"
#include "engine/Clock.h"
#include "player/Player.h"

BIND(PigNormal, Enemy) {}
BIND(ComeIdlePigNormal, EnemyComeIdleNormal) {}
BIND(BubbleDownPigNormal, EnemyBubbleDownNormal) {}
BIND(EnterBalloonPigDown, EnemyState) {
    FIELDS(adjustPos, targetH, moveDownSpeed);
}

void EnterBalloonPigDown::OnEnter() {
    StateOf::OnEnter();
    speed = moveDownSpeed;
    Own().SetBodys(true);
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const Vector3 place = hero->object.Position() + adjustPos;
    // Only x and y follow the hero; z stays, so it comes down where it was along the road.
    target->object.SetPosition({place.x, place.y, target->object.Position().z});
}

void EnterBalloonPigDown::OnStep() {
    target->object.MoveOwn({0, -speed * Clock::deltaTime, 0});
    const Ref<Player> hero = Data::self->CurPlayer;
    // BeInvincible doubles as the sign that it is still descending, which keeps SetCountDown to a
    // single call.
    if (!hero || !target->BeInvincible) return;
    if (target->object.Position().y - hero->object.Position().y > targetH) return;
    target->BeInvincible = false;
    speed = 0;
    Own().SetCountDown();
}
