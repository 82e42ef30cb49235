// The part of a screen that a finger swipes over: to the page on the left or right, once for each
// swipe. A tap means something else.
#pragma once

#include <functional>

#include "engine/screens/Pointer.h"

class SlideEventTrigger : public PointerHandler {
  public:
    using Action = std::function<void()>;

    void setMoveAction(Action btnleft, Action btnright, Action btnclick);

    void OnBeginDrag(const Pointer& pointer) override { SetBeginDrag(pointer); }
    void OnEndDrag(const Pointer& pointer) override { SetDrag(pointer); }
    void OnPointerClick(const Pointer&) override { PointClick(); }

  private:
    void SetBeginDrag(const Pointer& pointer);
    void SetDrag(const Pointer& pointer);
    void PointClick() const;

    Action BtnLeft, BtnRight, BtnClick;
    float LastMousePositionX = 0;
};
