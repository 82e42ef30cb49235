// Things that level designers place to steer the game camera: triggers for the hero, and parts of
// effects that act when they are shown.
#pragma once

#include "engine/Component.h"
#include "engine/List.h"

class AudioClip;
class SceneEnemyCreat;
enum class ShakeType;

// Another view from here on, or the usual one again.
class SetCameraView : public Component {
  public:
    void OnShow() override { isCollider = false; }
    void OnTriggerEnter(Object& other) override;

    bool isDefault = false;
    float CameraSetDeepth = 0, CameraSetWide = 0, CameraSetHeigh = 0;
    float ViewTm = 0;

  private:
    bool isCollider = false;
};

// A look at a point of the scene and back; enemies that wait there wake then.
class ColliderCameraLook : public Component {
  public:
    void OnCreate() override;
    void OnTriggerEnter(Object& other) override;

    Ref<Object> target;
    Vector3 addPos;                 // in the target's own space
    Vector3 targetRot;              // degrees
    float delayTm = 0, stayTm = 0;  // below 0 it stays for good
    float goTm = 1, backTm = 1;
    Ref<AudioClip> lookAC;     // what is heard there
    Ref<Object> stopPlayerTF;  // a barrier that goes after the look
    Ref<SceneEnemyCreat> sceneEnemy;

  private:
    void Look();
    bool isColliderOnce = false;
    Vector3 targetPos;
};

class ShakeCamera : public Component {
  public:
    void OnShow() override;

    ShakeType shakeType{};
};

// Slow motion for the moment in which something great falls.
class SlowMotion : public Component {
  public:
    void OnShow() override;

    float keepTm = 0.25f;  // seconds of full slowness
};

// Darkens the view for the length of a skill, in steps.
class ChangeBlackCamera : public Component {
  public:
    enum class DestroyType { Null = 0, Hide = 1, RecycleOrDestroy = 2 };
    struct Step {
        float delayTime = 0;  // after the step before
        bool isShow = false;
    };

    void OnShow() override;
    void OnFrame() override;

    List<Step> steps;
    DestroyType destroyType = DestroyType::Null;

  private:
    void Finish();
    int curStepI = 0;
    double curDelayTime = 0;
    bool isOver = false;
};

// A cloud or the like that drifts along the run and comes back in at the other side of the view.
class ChangeInCameraMove : public Component {
  public:
    void OnShow() override;
    void OnFrame() override;

    float delayStartTime = 0, nextDelayTime = 0;
    float moveSpeed = 0;  // units a second
    float myWidth = 0;    // half its own

  private:
    float startDelay = 0, nextDelay = 0;
    float limitZ = 0, limitWidth = 0;
};
