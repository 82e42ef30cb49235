/*
 * Gathers all shapes below it once, switches off their own drawing and draws them behind a single
 * visibility test. Places and bounds are fixed in Combine, so a shape moved later is still drawn
 * at its old place.
 */
#include "world/CombineMeshes.h"

#include "engine/picture/Batch.h"

BIND(CombineMeshes, Graphic) {
    CALL(Combine);
}

void CombineMeshes::Combine() {
    if (!shapes.empty()) return;
    shapes = object.GetAllInChildren<Shape>();
    Vector3 low = Vector3::one * 1e9f, high = -low;
    for (const Ref<Shape>& shape : shapes) {
        shape->place = shape->object.World();
        shape->SetOn(false);
        const Vector3 at = shape->place * shape->at;
        // Half the diagonal in every direction, so the bounds hold however the shape is turned.
        const Vector3 reach = Vector3::one * (shape->place.Direction(shape->size).Length() / 2);
        low = Min(low, at - reach);
        high = Max(high, at + reach);
    }
    centre = (low + high) / 2;
    radius = (high - low).Length() / 2;
}

void CombineMeshes::AddTo(Batch& batch) const {
    constexpr float longestShadow = 60;  // that still falls into the picture
    if (!batch.view.Sees(centre, radius + longestShadow)) return;
    for (const Ref<Shape>& shape : shapes)
        if (shape && shape->object.IsActive()) shape->AddTo(batch);
}
