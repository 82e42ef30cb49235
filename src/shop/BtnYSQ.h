// The red packet on the chapter map. Tapped, it flies to the middle, opens there, and leads to its
// screen. It hears its taps itself.
#pragma once

#include "engine/Component.h"

class Animator;
class Rect;

class BtnYSQ : public Component {
  public:
    static inline Ref<BtnYSQ> self;
    static bool beShowYSQBtn();  // there is one to open: videos load and run out

    void SetOpen();

    void OnCreate() override;
    void OnShow() override;
    void OnHide() override;
    void OnFrame() override;

    Ref<Object> background;  // keeps fingers from the map meanwhile
    Ref<Object> openParticle;
    Ref<Animator> myAnimator;

  private:
    Sequence Open();
    void Rest();
    void ReturnToPlace();

    Running opening;
    Ref<Rect> trans, partentTrans;  // itself, and where it flies to
    Vector2 initPos;
};
