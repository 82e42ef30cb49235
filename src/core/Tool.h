// Small services that all game code shares: this frame's times, actions after a delay, and
// questions about the side-on view of a level, where the run direction +z is the screen's
// horizontal axis.
#pragma once

#include <array>
#include <functional>

#include "engine/Component.h"
#include "engine/List.h"

class Camera;

class Tool {
  public:
    // Refreshed once a frame by ToolUpdate.
    static inline float deltaTime = 0, unscaledDeltaTime = 0, frameCount = 0;
    static inline float time = 0, unscaledTime = 0, timeScale = 1;

    // Runs an action after some seconds, of game time or of real time. It belongs to the component:
    // hiding its object or switching it off cancels it. The handle stops it.
    static Running SetCoroutine(Component& behaviour, std::function<void()> action, float delayTime,
                                bool isIgnoreTimeScale = false);
    static Running SetCoroutine(Component& behaviour, Sequence sequence);

    static void SetPositionX(Object& transform, float newX) { transform.SetX(newX); }
    static void SetPositionY(Object& transform, float newY) { transform.SetY(newY); }
    static void SetPositionZ(Object& transform, float newZ) { transform.SetZ(newZ); }
    static void SetLocalPositionX(Object& transform, float newX) { transform.SetLocalX(newX); }
    static void SetLocalPositionY(Object& transform, float newY) { transform.SetLocalY(newY); }
    static void SetLocalPositionZ(Object& transform, float newZ) { transform.SetLocalZ(newZ); }

    // Upper left, upper right, lower left, lower right of the view at a distance.
    static std::array<Vector3, 4> GetCorners(const Ref<Camera>& camera, float distance);
    static bool CheckInCamera(const Object& target, float distance);
    static bool CheckInCameraRect(const Object& target, float disCamera);  // with Data's margins
    static bool CheckIsOutOfCamera(Vector3 target, float distance);        // true while on screen
    static float GetScreen();                                              // width / height
    // Where the screens' camera shows what the main camera sees at a point of the world.
    static Vector3 GetUICameraPos(Vector3 worldScreenPos, int uiCameraType = 0);

    static constexpr float angleToRadianConstant = 0.017453292f;
    static float GetAngleToRadian(float angle) { return angle * angleToRadianConstant; }
    static float GetRadianToAngle(float radian) { return radian / angleToRadianConstant; }
    static float GetDistanceDisBody(Vector3 targetV3, Vector3 selfV3, float targetBodyRadius,
                                    float selfBodyRadius = 0);
    static int GetAddRandom(int num);
    static void SetCheckEfficiency(const std::function<void()>& action, int Num = 100000);
    static Vector3 GetPointOnCurve(const List<Vector3>& points, float t);  // at least four points
    // Show a way in this frame: from point to point, or as a curve through all of them.
    static void SetDrawGizmosStraight(const List<Vector3>& points);
    static void SetDrawGizmosCurved(const List<Vector3>& points);
};

// Copies the frame's times; one of them runs for the whole game.
class ToolUpdate : public Component {
  public:
    void OnFrame() override;
};
