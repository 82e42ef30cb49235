/*
 * Lays a line or a curve through points and finds places on it by the distance walked. The
 * constructor turns the points into samples, each with its distance from the start, and the two
 * queries work on these samples alone. Equal steps in distance thus give a nearly even pace,
 * however far apart the points are.
 */
#include "engine/animation/PointPath.h"

#include "engine/Bind.h"

BIND_ENUM(PathType, Linear, CatmullRom)

namespace {
constexpr int curveSamples = 10;

Vector3 OnCurve(const Vector3 (&p)[4], float t) {
    const Vector3 out = (p[2] - p[0]) * 0.5f, in = (p[3] - p[1]) * 0.5f;
    const float t2 = t * t, t3 = t2 * t;
    return p[1] * (2 * t3 - 3 * t2 + 1) + out * (t3 - 2 * t2 + t) + p[2] * (3 * t2 - 2 * t3) +
           in * (t3 - t2);
}
}  // namespace

PointPath::PointPath(const std::vector<Vector3>& points, PathType type, bool isClosed) {
    const int count = static_cast<int>(points.size());
    if (count == 0) return;
    // Beyond an open end the curve goes on as it came.
    const auto point = [&](int place) {
        const auto at = [&](int i) { return points[static_cast<size_t>(i)]; };
        // The neighbours wrap round: with 4 points, place -1 is point 3 and place 4 is point 0.
        if (isClosed) return at((place + count) % count);
        // Mirrors the neighbour through the end point: ends at 0 and 10 give -10 before the start.
        if (place < 0) return at(0) * 2 - at(std::min(1, count - 1));
        if (place >= count) return at(count - 1) * 2 - at(std::max(count - 2, 0));
        return at(place);
    };
    samplesASegment = type == PathType::CatmullRom ? curveSamples : 1;
    samples.push_back({points[0], 0});
    const int segments = isClosed ? count : count - 1;
    for (int segment = 0; segment < segments; ++segment) {
        const Vector3 around[4] = {point(segment - 1), point(segment), point(segment + 1),
                                   point(segment + 2)};
        for (int i = 1; i <= samplesASegment; ++i) {
            const float t = static_cast<float>(i) / static_cast<float>(samplesASegment);
            // The last sample of a segment is the given point itself, free of rounding.
            // PointsBehind counts on finding one there.
            const Vector3 place = i == samplesASegment ? around[2] : OnCurve(around, t);
            const Sample& last = samples.back();
            samples.push_back({place, last.distance + Distance(last.place, place)});
        }
    }
}

Vector3 PointPath::At(float distance) const {
    // Finds the first sample strictly beyond the distance, so the division below is never by zero,
    // even where two points coincide.
    const auto after = std::upper_bound(
        samples.begin(), samples.end(), distance,
        [](float wanted, const Sample& sample) { return wanted < sample.distance; });
    if (after == samples.begin()) return samples.empty() ? Vector3::zero : after->place;
    if (after == samples.end()) return samples.back().place;
    const Sample& before = *(after - 1);
    return Lerp(before.place, after->place,
                (distance - before.distance) / (after->distance - before.distance));
}

int PointPath::PointsBehind(float distance) const {
    constexpr float tolerance = 1e-4f;
    int behind = 0;
    // Visits the given points and skips the samples between them: 0, 10, 20 on a curve. A closed
    // path counts its start again at the end, so 4 points give up to 5.
    for (size_t i = 0; i < samples.size(); i += static_cast<size_t>(samplesASegment))
        behind += samples[i].distance <= distance + tolerance;
    return behind;
}
