// The plane stage of a level.
#pragma once

#include "engine/Component.h"

enum class FlyModelState { Fly_Null = 0, Fly_Start = 1 };

class FlyShootModel : public Component {
  public:
    static Ref<FlyShootModel> self;

    void SetFlyModel(FlyModelState state) { curFlyModelState = state; }
    void OnCreate() override { self = *this; }

    FlyModelState curFlyModelState = FlyModelState::Fly_Null;
    int showDis = 0;  // the distance flown, for the HUD
    bool isAccelerate = false;
};
