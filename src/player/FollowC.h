// The flying pet that follows the hero.
#pragma once

#include "combat/Biont.h"

class Player;

class FollowC : public Biont {
  public:
    enum class StateEnum { Idle = 0, Come = 1 };

    static Ref<FollowC> self;

    void SetState(StateEnum state) { curStateType = state; }
    Vector3 GetFollowPos() const;
    // It no longer remembers this enemy as its target.
    void ResetExistEnemy(const Biont& enemy);
    void OnCreate() override { self = *this; }

    int id = 0;
    StateEnum curStateType = StateEnum::Idle;
    Ref<Player> player;
};
