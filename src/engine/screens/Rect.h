// A rectangle of the screen: an object's place with a size. It hangs at a point of its parent's
// rectangle and follows when that changes its size; game code may also move the object itself. One
// unit is one design unit of 960 x 540.
//
//     <object name="btnStart" at="-120 60"><Rect anchor="1 0" size="200 90"/></object>
//
// The place in a data file counts from the anchor: this button stands at the lower right.
#pragma once

#include "engine/Component.h"

class Rect : public Component {
  public:
    Vector2 size;                // beside what it stretches
    Vector2 pivot{0.5f, 0.5f};   // the point of it that stands at the object's place
    Vector2 anchor{0.5f, 0.5f};  // the parent's point, from 0 at the lower left to 1
    Vector2 stretch;             // the share of the parent's size that is added: "1 1" fills it

    // From the anchor to the pivot.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    Vector2 Size() const;  // the whole, with what it stretches
    // The corners in the object's own space: lower left and upper right.
    Vector2 Low() const { return Size() * pivot * -1; }
    Vector2 High() const { return Low() + Size(); }

    // Hangs itself and all below where they belong now. Canvases do it at the end of each frame for
    // what they show; who needs a place in the frame that changed a size calls it earlier.
    void Fit(bool hiddenToo = true);
    void OnCreate() override;

    // Where its anchor stood when it was last hung. Copies carry it, data files leave it alone.
    Vector2 hungAt;

  private:
    struct Room {
        const Object* owner;
        Vector2 low, size;
    };
    Ref<Rect> ParentRect() const;
    Room ParentRoom() const;
    void Hang(const Room& parent);
    void Fit(const Room& parent, bool hiddenToo);

    Ref<const Object> hungIn;
};
