#include "player/FollowC.h"

#include "player/Player.h"

BIND(FollowC, Biont) {
    FIELD(id);
}

Ref<FollowC> FollowC::self;

Vector3 FollowC::GetFollowPos() const {
    return player ? player->object.Position() : object.Position();
}

void FollowC::ResetExistEnemy(const Biont& enemy) {
    if (attackTargetObj == &enemy) attackTargetObj = nullptr;
}
