/*
 * Keeps objects at their anchors while the parents' rectangles change size. The object's local
 * position is the real place, and `hungAt` is the share of it that comes from the anchor. Hang
 * shifts the object by the change of that share, so moves by game code survive. Fit passes each
 * child the room already worked out, which saves climbing the parents again.
 */
#include "engine/screens/Rect.h"

#include "engine/screens/Canvas.h"

BIND(Rect, Component) {
    FIELDS(size, pivot, anchor, stretch, hungAt);
}

Ref<Rect> Rect::ParentRect() const {
    const Ref<Object> parent = object.Parent();
    return parent ? parent->Get<Rect>() : nullptr;
}

Vector2 Rect::Size() const {
    if (stretch == Vector2{}) return size;
    const Ref<Rect> parent = ParentRect();
    // Templates and panels that are not in a canvas yet are laid out for the whole screen.
    return size + (parent ? parent->Size() : Canvas::Size()) * stretch;
}

Vector2 Rect::AnchoredPosition() const {
    const Vector3 place = object.LocalPosition();
    return Vector2{place.x, place.y} - hungAt;
}

void Rect::SetAnchoredPosition(Vector2 position) {
    // Brings `hungAt` up to date first; otherwise the next Fit would shift the new position by the
    // outstanding change.
    Hang(ParentRoom());
    const Vector2 place = hungAt + position;
    object.SetLocalPosition({place.x, place.y, object.LocalPosition().z});
}

Rect::Room Rect::ParentRoom() const {
    const Ref<Rect> parent = ParentRect();
    if (!parent) return {nullptr, Canvas::Size() * -0.5f, Canvas::Size()};
    return {&parent->object, parent->Low(), parent->Size()};
}

void Rect::Hang(const Room& parent) {
    const Vector2 point = parent.owner ? parent.low + parent.size * anchor : Vector2{};
    // Who was moved to another parent stays where that move has put it.
    const bool isMoved = hungIn && hungIn != parent.owner;
    if (parent.owner) hungIn = parent.owner;
    if (point == hungAt) return;
    if (!isMoved) {
        // When a centred parent grows from 400 to 500 wide, anchor 1 moves from 200 to 250, and an
        // object at 180 goes to 230.
        const Vector2 way = point - hungAt;
        object.SetLocalPosition(object.LocalPosition() + Vector3{way.x, way.y, 0});
    }
    hungAt = point;
}

void Rect::Fit(const Room& parent, bool hiddenToo) {
    Hang(parent);
    const Vector2 whole = size + parent.size * stretch;
    const Room room{&object, whole * pivot * -1, whole};
    for (int i = 0; i < object.ChildCount(); ++i) {
        const Ref<Object> child = object.Child(i);
        if (!hiddenToo && !child->IsActive()) continue;
        if (const Ref<Rect> rect = child->Get<Rect>()) rect->Fit(room, hiddenToo);
    }
}

void Rect::Fit(bool hiddenToo) {
    Fit(ParentRoom(), hiddenToo);
}

void Rect::OnCreate() {
    Fit();
}
