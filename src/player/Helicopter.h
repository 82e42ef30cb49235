// Flies a member of the squad into the level and lets it down beside the hero, whom nothing can hit
// meanwhile. Who has seen it once may skip it.
#pragma once

#include "world/BezierPathBase.h"

class Animator;
class HelicopterPathLine;
class RabbitBase;

class Helicopter : public Component {
  public:
    // With a member that the squad has counted and nobody has shown yet.
    void StartMove(const Ref<Object>& _rabbit);
    void MoveEnd();
    void Skip();  // it is there at once

    void OnShow() override;
    void OnFrame() override;
    void OnHide() override;

    Ref<Animator> myAnimator;
    Ref<HelicopterPathLine> line;
    Ref<Object> bornPos;  // where the member hangs
    float downSpeed = 0, downTime = 0;
    Ref<Object> leaving;  // flies off in its place
    float rabbitScale = 1;
    Ref<AudioClip> helicopterAC;

    Tween moveTween;

  private:
    void CreatRabbit();
    void HideSelf();
    void LetGo();

    Ref<RabbitBase> rabbit;
    float downT = 0;
    bool isMove = false;  // the member is on its way down
};

class HelicopterComePath : public BezierPathBase {
  public:
    void OnShow() override { MeasurePath(); }
};

class HelicopterPathLine : public Component {
  public:
    void SetMove(Helicopter& tra);
    void OnCreate() override;

    Ref<HelicopterComePath> deadLinePath;
    Ref<Helicopter> target;
};

// Calls the helicopter some time after the hero has come here, if the squad has room for one more.
class HelicopterCall : public Component {
  public:
    void OnTriggerEnter(Object& other) override;

    Ref<Helicopter> helicopter;
    int memberID = 0;
    float delay = 0;  // seconds

  private:
    Sequence Call();
    bool isCalled = false;
};
