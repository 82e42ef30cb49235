// Where a thumb steers. The hero knows two directions and standing still, so the move pad only says
// whether it is pressed, and on which side.
#pragma once

#include "engine/List.h"
#include "engine/screens/Pointer.h"

class Rect;

class SetPlayMoveControl : public PointerHandler {
  public:
    void SetEndMove();  // as if the thumb had lifted
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnPointerUp(const Pointer& pointer) override;
    void OnFrame() override;

    Ref<Rect> joystickRect;    // its anchored place is the pad's middle
    Ref<Rect> joystickCenter;  // the knob
    // The arrows: idle and lit.
    Ref<Object> leftFlag, leftFlag0, leftFlag1;
    Ref<Object> rightFlag, rightFlag0, rightFlag1;
    float radius = 300;  // the thumb lets go beyond it
    bool isClick = false, isLeft = false;

  private:
    void FollowThumb();
    void ShowArrows();
    List<Pointer> thumbs;  // on the pad; who came last steers
};

// A free stick whose knob follows the thumb inside a circle.
class Joystick : public PointerHandler {
  public:
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnPointerUp(const Pointer&) override { LetGo(); }
    void OnFrame() override;

    Ref<Rect> joystickCenter, joystickBackground, joystickRect;
    Ref<Object> leftFlag, rightFlag;  // with an idle and a lit arrow below each
    float radius = 70;
    bool isClick = false;

  private:
    void LetGo();
    Vector2 clickPosition;
};

// A button that grows while it is held.
class PlayMoveBtn : public PointerHandler {
  public:
    void OnPointerDown(const Pointer& pointer) override { Press(pointer); }
    void OnDrag(const Pointer& pointer) override { Press(pointer); }
    void OnPointerUp(const Pointer&) override { LetGo(); }
    void OnFrame() override;

    Ref<Object> thisTF;
    bool isClick = false;
    Vector3 clickPosition;

  private:
    void Press(const Pointer& pointer);
    void LetGo();
};
