// The camera of a land level. It follows the hero beside the run, looking across it, and holds
// still where the hero nears the doors of the level or of a room. Its right axis is +z: left and
// right on the screen are smaller and greater z in the world. Each level scene brings its own.
#pragma once

#include <array>
#include <functional>

#include "engine/Component.h"

class Camera;

enum class ShakeType { shakeType1 = 0, shakeType2 = 1 };

class CameraMgr : public Component {
  public:
    // Upper left, upper right, lower left, lower right.
    using Corners = std::array<Vector3, 4>;
    using OnMoveEnd = std::function<void()>;

    static Ref<CameraMgr> self;

    void SetFollowTarget(Ref<Object> targetTF) { lookTarget = targetTF; }
    // The two limits of the view: the level's own, or those of a room.
    void SetDoor(bool isDefault, Vector3 doorSPos, Vector3 doorEPos);
    // Goes over to other offsets from its target; the hero waits meanwhile.
    void SetCameraMove(bool isDeafult, float deepth, float heigh, float Twide, float tm);
    // The same without a stop: it catches up while the hero drives on.
    void ReturnToUsualView();
    // Goes over to a picture of this stretch of road, and stands still there until the next view.
    void HoldStretch(float from, float to, float tm);
    // A look at a place and back. With a negative stayTm it stays there.
    void MoveToTarget(Vector3 pos, Vector3 rot, float stayTm, float goTm, float backTm,
                      bool isStopCamera, OnMoveEnd moveEndCallBack);
    bool IsLookingAway() const;
    void shakeScreen(ShakeType shakeType);
    void SetSkillCamera(bool isShow);  // a darkened view
    void StartComeCamera(bool isShow);
    void ShowWin(Vector3 hero);  // a close look at him until the level is left

    bool IsInCameraView(float posZ);
    bool IsInCameraView2(float posY);
    bool IsInCameraView3(float posZ, float width);  // narrowed by width on both sides
    Corners getCornersPos() { return GetCorners(savedeepth); }
    Corners GetCorners(float distance);

    void OnCreate() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnLateFrame() override;

    Ref<Camera> thisCamera;
    Ref<Object> doorS, doorE;
    Ref<Object> ShakeScreenCamera, ShakeScreenCamera2, SkillCamera, ComeCamera, bossComeCamera;
    Ref<Object> WinCamera;  // stands as if the hero were in the origin
    // Usual place beside the target: height (y), width (z), depth (x).
    float Oriheigh = 0, Oriwide = 0, Orideepth = 0;
    float cameraDampSpeed = 10;

    Ref<Object> lookTarget;
    Vector3 CurDoorSPos, CurDoorEPos;
    Vector3 curMoveV3;                                  // of the last frame
    float savedeepth = 0, savewide = 0, saveHeigh = 0;  // offsets in use
    float TheCameraZArea = 0, TheCameraYArea = 0;       // size of the view at the target's depth
    std::array<float, 2> AreaLeftPos{};                 // the view's bottom y and left z
    bool isCanMove = true;
    bool isLockScene = false;  // a door holds it

  private:
    Vector3 OffsetFromTarget() const { return {savedeepth, saveHeigh, tempWide}; }
    void UseView(float deepth, float heigh, float wide);
    void BreakOffMove();
    void FindTarget();
    void CheckDoors();
    void MeasureView();
    void ReturnFromLook(float backTm, OnMoveEnd moveEndCallBack);

    Vector3 lastPositonV3;
    Vector3 usualAngles;  // a look may turn it
    float tempWide = 0;
    bool isFindTarget = false;
};
