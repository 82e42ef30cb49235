/*
 * Deals contact hits to whatever has a FollowC: one on entering, and while it stays one per
 * attackCD seconds, timed by attackTm.
 */
#include "world/Obstacle.h"

#include "engine/Clock.h"
#include "player/FollowC.h"

BIND(Obstacle, ObjectBase) {
    FIELD(attackCD);
}

void Obstacle::OnTriggerEnter(Object& other) {
    if (other.Get<FollowC>()) HitOnContact(other);
}

void Obstacle::OnTriggerStay(Object& other) {
    if (Clock::time < attackTm || !other.Get<FollowC>()) return;
    attackTm = Clock::time + attackCD;
    HitOnContact(other);
}
