// A list that is longer than its place on the screen. It lays out the children of its object by
// itself, in rows from the top or in columns from the left. Fingers drag it, it runs on when they
// let go, gives way a little at its ends, and follows the mouse wheel.
//
//     <use template="UI/Parts/ScrollList"><Rect size="400 260"/><ScrollList abreast="4"/>...</use>
#pragma once

#include "engine/screens/Lines.h"
#include "engine/screens/Pointer.h"

class ScrollList : public PointerHandler {
  public:
    ListWay way = ListWay::Down;
    int abreast = 1;  // so many children to a row; with the way to the right, to a column
    Vector2 gap{8, 8};
    float place = 0;  // how far it has gone, from 0 to End()

    float End() const { return std::max(length - Window(), 0.f); }

    void OnShow() override { LayOut(); }
    void OnBeginDrag(const Pointer&) override;
    void OnDrag(const Pointer& pointer) override;
    void OnEndDrag(const Pointer&) override { isHeld = false; }
    void OnFrame() override;
    void OnLateFrame() override { LayOut(); }
    void OnHide() override;

  private:
    Lines GetLines() const { return {way, abreast, gap}; }
    float Window() const { return GetLines().Room(object); }
    bool IsOver(Vector2 point) const;
    void TakeWheel();
    void RunOut(float seconds);
    void LayOut();

    float length = 0;   // of all children
    float dragged = 0;  // since the last frame
    float speed = 0;    // units a second
    float rolling = 0;  // what the wheel still asks for
    bool isHeld = false;
};
