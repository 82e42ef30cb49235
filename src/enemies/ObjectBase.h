// All that flies against the pet in the plane stage, as small as the pet needs it.
#pragma once

#include "combat/Biont.h"

struct ChangeAnimaType;

class ObjectBase : public Biont {
  public:
    // The number is the animator's "StateI".
    enum class StateEnum {
        None = 0,
        Idle = 1,
        SpecialIdle = 2,
        Move = 3,
        Hurt = 4,
        Dead = 5,
        Dialog = 6,
        Transform = 7,
        Provocation = 8,
        LandGas = 9,
        LandSky = 10,
        SkyIdle = 11,
        SkyGas = 12,
        Escape = 13,
        SkyMove = 14,
        Attack = 15,
        Happy = 16,
        FlyMoveIn = 17,
        DeadReady = 18,
        AttackStart = 19,
        AttackEnd = 20,
        Down = 21,
    };

    // A marker of its path asks for a state: each kind has its own field there.
    virtual void SetPathState(const ChangeAnimaType& /*change*/) {}
    virtual void SetDead() { object.Hide(); }  // at once, without a hit
};

// The big enemy of a stage.
class Virus : public ObjectBase {};

// A blob that sticks to the pet for a while.
class VirusBuff : public ObjectBase {
  public:
    void ReduceTm(float reduceVal) { curBuffTm -= reduceVal; }

    int buffIndex = 0;  // on which of the pet's places
    float curBuffTm = 0;
};
