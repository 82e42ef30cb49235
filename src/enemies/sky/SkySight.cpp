/*
 * Picks what can be aimed at in the plane stage. NearestAhead chooses from those that EnemiesAhead
 * lets through: alive, at a greater z and in the picture at their own depth.
 */
#include "enemies/sky/SkySight.h"

#include "core/Data.h"
#include "core/Tool.h"
#include "engine/picture/Camera.h"

// Depth is the distance along x alone, on either side of the camera; without a camera it is 0.
float SkySight::GapToEye(const Object& thing) {
    const Ref<Camera> eye = Camera::Main();
    return eye ? std::abs(thing.Position().x - eye->object.Position().x) : 0;
}

List<Ref<Biont>> SkySight::EnemiesAhead(float z) {
    List<Ref<Biont>> found;
    for (const Ref<Biont>& enemy : Data::self->curSkyEnemyBionts)
        if (!enemy->isDead && enemy->object.Position().z > z &&
            Tool::CheckInCamera(enemy->object, GapToEye(enemy->object)))
            found.Add(enemy);
    return found;
}

Ref<Biont> SkySight::NearestAhead(Vector3 place) {
    const List<Ref<Biont>> enemies = EnemiesAhead(place.z);
    // Compares distances to the points shots aim at, not to the objects' origins. An empty list
    // gives end, and so no target.
    const auto nearest = std::min_element(enemies.begin(), enemies.end(),
                                          [&](const Ref<Biont>& one, const Ref<Biont>& other) {
                                              return Distance(one->GetShootTarPos(), place) <
                                                     Distance(other->GetShootTarPos(), place);
                                          });
    return nearest == enemies.end() ? nullptr : *nearest;
}
