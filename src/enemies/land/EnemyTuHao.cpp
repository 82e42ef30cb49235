/*
 * Lets an enemy pop up and slide along x to the hero's x within half a second.
 */
#include "enemies/land/EnemyTuHao.h"

#include "core/Data.h"
#include "player/Player.h"

BIND(EnemyTuHao, Enemy) {
    FIELD(besideRoad);
}

namespace {
constexpr float slideTime = 0.5f;
}  // namespace

void EnemyTuHao::SetComeState() {
    ComeInWith("Up", StateEnum::Up);
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero) return;
    const float road = hero->object.Position().x;
    // With the road at 2, one at 2.4 is first set to 2 + besideRoad; one at 3.5 slides from where
    // it stands.
    if (std::abs(object.Position().x - road) < 1) object.SetX(road + besideRoad);
    moveTween = Tween::MoveXTo(object, road, slideTime);
}
