#include "engine/screens/Rect.h"

BIND(Rect, Component) {
    FIELD(size);
    FIELD(pivot);
    FIELD(anchorMin);
    FIELD(anchorMax);
}

Ref<Rect> Rect::ParentRect() const {
    const Ref<Object> parent = object.Parent();
    return parent ? parent->Get<Rect>() : nullptr;
}

Vector2 Rect::Size() const {
    const Ref<Rect> parent = ParentRect();
    return parent ? size + parent->Size() * (anchorMax - anchorMin) : size;
}

Vector2 Rect::Low() const {
    return Size() * pivot * -1;
}

Vector2 Rect::AnchorPoint() const {
    const Ref<Rect> parent = ParentRect();
    if (!parent) return {};
    const Vector2 within = anchorMin + (anchorMax - anchorMin) * pivot;
    return parent->Low() + parent->Size() * within;
}

Vector2 Rect::AnchoredPosition() const {
    const Vector3 place = object.LocalPosition();
    return Vector2{place.x, place.y} - AnchorPoint();
}

void Rect::SetAnchoredPosition(Vector2 position) {
    const Vector2 place = AnchorPoint() + position;
    object.SetLocalPosition({place.x, place.y, object.LocalPosition().z});
}
