// Small parts that sway or turn a level's things from the moment in which they are shown.
#pragma once

#include "engine/Component.h"
#include "engine/animation/Tween.h"

// Sways along an offset from where it stood.
class DoMoveControl : public Component {
  public:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    Vector3 addLocalMoveV3;
    float time = 1;
    bool isLoop = false, isUnscaled = false;
    LoopType _looptype = LoopType::Yoyo;
    Ease ease = Ease::InOutQuad;

  protected:
    Tween sway;

  private:
    Vector3 rest;
};

// The same; it may stop on its way now and then.
class DoMove : public DoMoveControl {
  public:
    void OnShow() override;

    float stilltime = 0;      // that it moves
    float loopdelaytime = 0;  // that it then stands

  private:
    Sequence StopAndGo();
};

class DoRotate : public Component {
  public:
    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;

    Vector3 RotateV3;  // degrees, also beyond a whole turn
    float time = 1;
    bool IsLoop = false, isUnscaled = false;
    LoopType _looptype = LoopType::Restart;

  private:
    Vector3 rest;
};
