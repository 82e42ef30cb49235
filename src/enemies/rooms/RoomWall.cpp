/*
 * Pushes the hero back to the side where he stood when a wall appeared. Showing a wall adds it to
 * a shared list and hiding takes it out, so KeepsHeroFrom asks just those that stand.
 */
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

// NearestTo gives z back unchanged where the hero may stand. With him below a wall at 10 and a
// width of 1, z = 9.5 becomes 9, so the answer is true.
bool RoomWall::KeepsHeroFrom(float z) {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return false;
    for (const Ref<RoomWall>& wall : standing)
        if (wall->NearestTo(z, hero->myTFWidth) != z) return true;
    return false;
}

float RoomWall::NearestTo(float z, float heroWidth) const {
    const float wall = object.Position().z;
    return isAhead ? std::min(z, wall - heroWidth) : std::max(z, wall + heroWidth);
}

void RoomWall::OnShow() {
    standing.Add(*this);
    const Ref<Player> hero = Data::self->CurPlayer;
    isAhead = hero && hero->object.Position().z < object.Position().z;
}

void RoomWall::OnHide() {
    standing.Remove(this);
}

void RoomWall::OnLateFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const float z = hero->object.Position().z, nearest = NearestTo(z, hero->myTFWidth);
    if (nearest != z) hero->object.SetZ(nearest);
}
