/*
 * Pushes the hero back in each late frame for as long as the block is closed.
 */
#include "world/RoadBlock.h"

#include "core/Data.h"
#include "player/Player.h"
#include "world/Box.h"

BIND(RoadBlock, Component) {
    FIELD(reach);
}

void RoadBlock::OnLateFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || hero->isDead || !IsClosed()) return;
    // A block at z 100 with reach 2 holds a hero of width 1 at 97.
    const float nearest = object.Position().z - reach - hero->myTFWidth;
    if (hero->object.Position().z > nearest) hero->object.SetZ(nearest);
}

bool RoadBlock::IsClosed() const {
    return !Get<Box>()->isDead;
}
