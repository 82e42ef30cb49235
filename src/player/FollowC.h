// The flying pet that follows the hero. It does not fight yet.
#pragma once

#include "combat/Biont.h"

class Player;

class FollowC : public Biont {
  public:
    enum class StateEnum { Idle = 0, Come = 1 };

    static Ref<FollowC> self;

    void SetState(StateEnum state) { curStateType = state; }
    Vector3 GetFollowPos() const;
    // Makes the pet forget this enemy as its target.
    void ResetExistEnemy(const Biont& enemy);
    void OnCreate() override { self = *this; }
    void OnLateFrame() override;

    int id = 0;
    Vector3 _offestPosV3ByHero;  // where it flies, in the hero's own space
    StateEnum curStateType = StateEnum::Idle;
    Ref<Player> player;
};
