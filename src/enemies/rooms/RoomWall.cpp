#include "enemies/rooms/RoomWall.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "player/Player.h"

BIND(RoomWall, Component) {
    FIELD(fallen);
}

void RoomWall::FallOver() {
    if (object.IsActive() && fallen)
        Data::self->objectPool->SetSpawn(fallen, object.Position(), object.Rotation());
    object.Hide();
}

void RoomWall::OnShow() {
    const Ref<Player> hero = Data::self->CurPlayer;
    isAhead = hero && hero->object.Position().z < object.Position().z;
}

void RoomWall::OnLateFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const float wall = object.Position().z, z = hero->object.Position().z;
    const float nearest =
        isAhead ? std::min(z, wall - hero->myTFWidth) : std::max(z, wall + hero->myTFWidth);
    if (nearest != z) hero->object.SetZ(nearest);
}
