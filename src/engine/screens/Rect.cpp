#include "engine/screens/Rect.h"

#include "engine/screens/Canvas.h"

BIND(Rect, Component) {
    FIELD(size);
    FIELD(pivot);
    FIELD(anchor);
    FIELD(stretch);
    FIELD(hungAt);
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
    Hang();
    const Vector2 place = hungAt + position;
    object.SetLocalPosition({place.x, place.y, object.LocalPosition().z});
}

void Rect::Hang() {
    const Ref<Rect> parent = ParentRect();
    const Vector2 point = parent ? parent->Low() + parent->Size() * anchor : Vector2{};
    // Who was moved to another parent stays where that move has put it.
    const bool isMoved = hungIn && hungIn != object.Parent();
    if (parent) hungIn = parent->object;
    if (point == hungAt) return;
    if (!isMoved) {
        const Vector2 way = point - hungAt;
        object.SetLocalPosition(object.LocalPosition() + Vector3{way.x, way.y, 0});
    }
    hungAt = point;
}

void Rect::Fit(bool hiddenToo) {
    Hang();
    for (int i = 0; i < object.ChildCount(); ++i) {
        const Ref<Object> child = object.Child(i);
        if (!hiddenToo && !child->IsActive()) continue;
        if (const Ref<Rect> rect = child->Get<Rect>()) rect->Fit(hiddenToo);
    }
}

void Rect::OnCreate() {
    Fit();
}
