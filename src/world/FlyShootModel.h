// The plane stage of a level.
#pragma once

#include "engine/Component.h"

class Camera;

enum class FlyModelState { Fly_Null = 0, Fly_Start = 1, Fly_Idle = 2, Fly_Run = 3, Fly_End = 4 };

class FlyShootModel : public Component {
  public:
    static Ref<FlyShootModel> self;

    void SetFlyModel(FlyModelState state) { curFlyModelState = state; }
    void SetChangeFlyBackGround();  // from the road to the sky
    void OnCreate() override { self = *this; }

    Ref<Camera> thisCamera;
    Ref<Object> targetPos;  // a mark on the plane in which all fly
    Ref<Object> brackGround, accelerateEffect;
    // The view on that plane: its lower left corner, and its size.
    float cameraLimitY = 0, cameraLimitZ = 0, cameraYArea = 0, cameraZArea = 0;

    FlyModelState curFlyModelState = FlyModelState::Fly_Null;
    int showDis = 0;  // the distance flown, for the HUD
    bool isAccelerate = false;
};
