// A marker of a spline path at which something happens: whoever arrives there waits, changes speed
// or does something. Nothing happens at a path's first and last marker.
#pragma once

#include "combat/ObjectBase.h"

enum class StopTimeType {
    Stop_None = 0,
    Stop_Time = 1,
    Stop_AniTime = 2,  // until who follows the path leaves its present state
};

// What a flyer is to do; which one counts depends on its kind.
struct ChangeAnimaType {
    ObjectBase::StateEnum enemyState = ObjectBase::StateEnum::None;
    ObjectBase::StateEnum bossState = ObjectBase::StateEnum::None;
    int index = 0;  // which attack or laugh of a boss
};

class PathPointItem : public Component {
  public:
    static constexpr float forGood = -1;

    StopTimeType stopTimeT = StopTimeType::Stop_None;
    float StopTime = 0;  // seconds, or forGood
    bool BeChangeSpeed = false;
    float Speed = 0;  // units a second
    bool BeASpeed = false;
    float ASpeed = 0, ASpeedTime = 0;  // units a second more each second, for seconds or forGood
    bool BeChangeAni = false;
    ChangeAnimaType changeAnimaType;
    bool BeSpecialDialogAni = false;  // who arrives shouts
};
