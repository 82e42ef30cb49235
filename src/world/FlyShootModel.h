// The plane stage of a level: the pet is the player's craft, and flies above the clouds before a
// camera of its own. It takes the craft up from the road, lets a boss who came along leave first,
// and then sends its waves.
#pragma once

#include "engine/Component.h"

class AnimatorGraph;
class Biont;
class Camera;
class CameraMgr;
class FlyEnemyWave;

enum class FlyModelState { Fly_Null = 0, Fly_Start = 1, Fly_Idle = 2, Fly_Run = 3, Fly_End = 4 };

class FlyShootModel : public Component {
  public:
    static Ref<FlyShootModel> self;

    void SetFlyModel(FlyModelState state);
    void SetChangeFlyBackGround();  // from the road to the sky, behind closed clouds
    void StartFlight();             // called by the steering lesson's end, if there was one
    void SetCraftReady();           // it can be steered: let them come
    void OfferRevival();            // the craft has fallen
    void SetCameraArea();
    // For so many seconds the craft rams its way, and everything comes faster.
    void SetAccelerateMode(bool isOn, float accelerateTm);
    void ShowRam(Vector3 place) const;  // it has met somebody there
    static bool IsRamming() { return self && self->isAccelerate; }
    static float LandSpeed() { return self ? self->landSpeed : 1; }  // times the usual one

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnLateFrame() override;

    Ref<Camera> thisCamera;
    Ref<Object> targetPos;  // a mark on the plane in which all fly, where the craft begins
    Ref<Object> brackGround, flyCloud;
    Ref<Object> accelerateEffect;  // round the craft, wherever it is
    Ref<Object> ramEffect;         // the template of what bursts where it meets somebody
    // Shows the background alone, from where the stage's own eye stands, while another camera films
    // what flies before it.
    Ref<Camera> BrackGroundCamera;
    Ref<FlyEnemyWave> flyEnemyWave;
    Ref<AnimatorGraph> riding;  // how the driver sits on the craft
    Ref<Object> changeClouds;   // the template of those that close on the screen

    // The view on that plane: its lower left corner, and its size.
    float cameraLimitY = 0, cameraLimitZ = 0, cameraYArea = 0, cameraZArea = 0;
    FlyModelState curFlyModelState = FlyModelState::Fly_Null;
    bool BeInFlyShootModelOver = false;  // the clouds have opened again
    Live<Biont> guest;                   // a boss who is seen off before the flight begins
    int showDis = 0;                     // the distance flown, for the HUD
    bool isAccelerate = false;
    double endAccelerateTm = 0;
    // Times the usual speed meanwhile: of the land, of coins, and of those who come next.
    float offsetAdd = 3, pathSpeedAdd = 2, spawnWaveAdd = 2;

  private:
    void SetFlyStart();
    void SetFlyRun();
    void SetFlyEnd();
    void MoveAheadOfCraft();
    Sequence StartOnceRevived();
    Sequence LeaveRoad();
    void CloseClouds();
    void HandOverView(const CameraMgr& road) const;
    void SeatDriver() const;
    Sequence WaitForRevival();

    float landSpeed = 1;
};
