/*
 * Chooses the side of the throw from the current hero; without one, right.
 */
#include "player/FollowTSkillBullet.h"

#include "core/Data.h"
#include "player/Player.h"

BIND(FollowTSkillBullet, LobbedBullet) {}

bool FollowTSkillBullet::IsThrownRight() const {
    const Ref<Player> hero = Data::self->CurPlayer;
    return !hero || hero->IsLookRight();
}
