/*
 * Chooses the layer a shot attacks: Player for enemies' shots, Enemy for the rest, while
 * SupportPlane keeps the layer it has.
 */
#include "combat/Bullet.h"

#include "engine/Layers.h"

BIND_ENUM(Bullet::SelfType, Player, Enemy, FollowT, Car, SupportPlane)
BIND(Bullet, Component) {
    FIELD(selfType);
}

void Bullet::SetCheckTargetLayerMask() {
    if (selfType == SelfType::SupportPlane) return;
    attackTargetLayer = Layers::Number(selfType == SelfType::Enemy ? "Player" : "Enemy");
}
