/*
 * Remembers where its object has been and draws a band through these points, from the newest to
 * the oldest, narrowing or widening and fading with their age.
 */
#include "engine/picture/Trail.h"

#include "engine/picture/Batch.h"

BIND(Trail, Graphic) {
    FIELDS(time, startWidth, endWidth, glow, order);
}

void Trail::OnShow() {
    Drawn::OnShow();
    Clear();
}

void Trail::OnLateFrame() {
    for (Point& point : points) point.age += Clock::deltaTime;
    while (!points.empty() && points.front().age > time) points.erase(points.begin());
    // A point is added after more than 0.1 units of way, 0.01 when squared; at rest the list
    // shrinks to one.
    const Vector3 at = object.Position();
    if (points.empty() || (points.back().at - at).LengthSquared() > 0.01f)
        points.push_back({at, 0});
}

void Trail::AddTo(Batch& batch) const {
    // Begins at the place drawn now, so no gap opens between the object and its newest point.
    Vector3 front = place.at;
    for (size_t i = points.size(); i-- > 0;) {
        const Point& point = points[i];
        const Vector3 way = front - point.at;
        // At right angles to both the band and the line of sight, so its flat side faces the eye.
        const Vector3 across = Cross(way, batch.view.eye.at - point.at).Normalized();
        const float share = std::min(point.age / std::max(time, 1e-3f), 1.f);
        Batch::Look look{colour, glow, static_cast<float>(Batch::Spot::band), {}, order, false};
        look.colour.a *= 1 - share;
        batch.AddFlat({way, across * Lerp(startWidth, endWidth, share), Cross(way, across),
                       point.at + way * 0.5f},
                      look);
        front = point.at;
    }
}
