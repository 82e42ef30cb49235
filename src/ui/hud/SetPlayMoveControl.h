// Where a thumb steers. The hero knows two directions and standing still, so the move pad only says
// whether it is pressed, and on which side.
#pragma once

#include "engine/screens/Pointer.h"

class Rect;

class SetPlayMoveControl : public PointerHandler {
  public:
    void SetEndMove();  // as if the thumb had lifted
    void OnPointerDown(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnPointerUp(const Pointer&) override { SetEndMove(); }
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
    Vector2 clickPosition;  // pixels
};
