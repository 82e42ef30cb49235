// A rectangle of the screen: an object's place with a size. It hangs by its anchors in the
// rectangle of its parent and follows when that changes its size; game code may also move the
// object itself. One unit is one design unit of 960 x 540.
#pragma once

#include "engine/Component.h"

class Rect : public Component {
  public:
    Vector2 size{100, 100};  // beside what the anchors stretch
    Vector2 pivot{0.5f, 0.5f};
    // Points of the parent from 0 to 1, from its lower left corner.
    Vector2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f};

    // From the anchors to the pivot.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    Vector2 Size() const;  // the whole, stretched by the anchors
    // The corners in the object's own space: lower left and upper right.
    Vector2 Low() const;
    Vector2 High() const { return Low() + Size(); }
    // Hangs in its anchors again after the parent's size has changed.
    void Follow(Vector2 anchored) { SetAnchoredPosition(anchored); }

  private:
    Ref<Rect> ParentRect() const;
    Vector2 AnchorPoint() const;
};
