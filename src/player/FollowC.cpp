#include "player/FollowC.h"

#include "core/Data.h"
#include "player/Player.h"

BIND(FollowC, Biont) {
    FIELDS(id, _offestPosV3ByHero);
}

Ref<FollowC> FollowC::self;

Vector3 FollowC::GetFollowPos() const {
    const Ref<Player> hero = Data::self->CurPlayer;
    return hero ? hero->object.ToWorld(_offestPosV3ByHero) : object.Position();
}

void FollowC::ResetExistEnemy(const Biont& enemy) {
    if (attackTargetObj == &enemy) attackTargetObj = nullptr;
}

void FollowC::OnLateFrame() {
    constexpr float closeness = 4;  // the share of the way that it makes up in a second
    object.SetPosition(Lerp(object.Position(), GetFollowPos(), closeness * Clock::deltaTime));
}
