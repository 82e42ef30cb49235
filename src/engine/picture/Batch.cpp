/*
 * Collects the shapes of a picture into lists for drawing. Add measures how large a shape looks,
 * picks a mesh to match and files a record under solid, painted, fading or see-through, and under
 * shadows where the sun sees it. AddFlat files flat pieces as see-through. Sort comes after the
 * last Add and orders the solid and see-through lists.
 */
#include "engine/picture/Batch.h"

namespace {
Batch::Record RecordOf(const Matrix& m, const Batch::Look& look, float alpha, float rounding,
                       float distance) {
    // The axes are the columns of the matrix, so each row takes one coordinate of all of them and
    // ends with the place.
    return {{{m.x.x, m.y.x, m.z.x, m.at.x},
             {m.x.y, m.y.y, m.z.y, m.at.y},
             {m.x.z, m.y.z, m.z.z, m.at.z}},
            look.colour * Colour{1, 1, 1, alpha},
            look.glow,
            look.pattern,
            look.offset,
            rounding,
            distance};
}

float RoundingOf(Shape::Mesh mesh) {
    switch (mesh) {
        case Shape::Mesh::soft:
            return 0.27f;
        case Shape::Mesh::cylinder:
            return 0.08f;
        default:
            return 0.05f;
    }
}

// Chooses a mesh with so many triangles that a shape of this radius in pixels shows no corners.
Meshes::Mesh FineEnough(Shape::Mesh mesh, float pixels) {
    switch (mesh) {
        case Shape::Mesh::box:
            return Meshes::box;
        case Shape::Mesh::soft:
            // So small, the rounded edges would not show, and a plain box does.
            return pixels < 11 ? Meshes::box : Meshes::soft;
        case Shape::Mesh::sphere:
            return pixels < 10   ? Meshes::smallSphere
                   : pixels < 30 ? Meshes::sphere
                                 : Meshes::bigSphere;
        case Shape::Mesh::cylinder:
            return pixels < 9     ? Meshes::smallCylinder
                   : pixels < 120 ? Meshes::cylinder
                                  : Meshes::bigCylinder;
        case Shape::Mesh::cone:
            return Meshes::cone;
        case Shape::Mesh::ring:
            return Meshes::ring;
    }
    return Meshes::box;
}
}  // namespace

// How large half of the shape's longest side looks at the most.
float Batch::PixelsOf(const Matrix& place, float radius, float distance) const {
    const float longest =
        std::max({place.x.LengthSquared(), place.y.LengthSquared(), place.z.LengthSquared()});
    // Measured to the near side of the shape and never below 1, so that one around or behind the
    // eye gives no division by zero or less. With a longest side of 2, 1000 pixels at one unit, a
    // radius of 1 and a distance of 11 the result is 1 * 1000 / 10 = 100.
    const float away = view.hasPerspective ? std::max(distance - radius, 1.f) : 1;
    return std::sqrt(longest) / 2 * pixelsAtOneUnit / away;
}

void Batch::Add(Shape::Mesh mesh, const Matrix& place, const Look& look) {
    // Half the diagonal: sides of 3, 4 and 12 give 6.5.
    const float radius = 0.5f * std::sqrt(place.x.LengthSquared() + place.y.LengthSquared() +
                                          place.z.LengthSquared());
    const bool isSeen = view.Sees(place.at, radius);
    const bool isSeeThrough = look.colour.a * alpha < 0.995f || look.glow > 1;
    const bool throwsShadow =
        sun && look.throwsShadow && !isSeeThrough && sun->Sees(place.at, radius);
    // A shape out of view is still kept when the sun sees it, as its shadow may fall into the
    // picture.
    if (!isSeen && !throwsShadow) return;
    const float distance = view.DistanceAlong(place.at);
    const float pixels = PixelsOf(place, radius, distance);
    const Meshes::Mesh fine = FineEnough(mesh, pixels);
    const Record record = RecordOf(place, look, alpha, RoundingOf(mesh), distance);
    const bool isSingle = isSeeThrough || look.pattern > 0 || fine == Meshes::bigCylinder;
    // Solid by its own look, so only the batch's alpha can have made it see-through. A colour
    // alpha of 1 with a batch alpha of 0.5 goes to fading, a colour alpha of 0.5 to seeThrough.
    const bool isFading = look.colour.a >= 0.995f && look.glow <= 1;
    std::vector<Single>& singles = !isSeeThrough ? painted : isFading ? fading : seeThrough;
    if (isSeen && isSingle)
        singles.push_back({look.order, fine, record});
    else if (isSeen)
        solid[fine].push_back(record);
    // A shadow makes do with a coarser mesh: a sphere of 60 pixels is drawn with bigSphere, its
    // shadow with sphere.
    if (throwsShadow) shadows[FineEnough(mesh, pixels / 3)].push_back(record);
}

void Batch::AddFlat(const Matrix& place, const Look& look) {
    // The two lengths together are at least as long as any diagonal of the piece, so none is
    // dropped while a corner is in view.
    const float radius = place.x.Length() + place.y.Length();
    if (view.Sees(place.at, radius))
        seeThrough.push_back({look.order, Meshes::flat,
                              RecordOf(place, look, alpha, 0, view.DistanceAlong(place.at))});
}

void Batch::Sort() {
    for (std::vector<Record>& records : solid)
        std::sort(records.begin(), records.end(),
                  [](const Record& a, const Record& b) { return a.distance < b.distance; });
    // What is see-through blends over what lies behind it, so within one order the farthest comes
    // first. Order 0 at 5, order 1 at 9 and order 0 at 8 end up as 8, 5, 9. Equals keep the order
    // in which they were added, so they do not flicker.
    std::stable_sort(seeThrough.begin(), seeThrough.end(), [](const Single& a, const Single& b) {
        return a.order != b.order ? a.order < b.order : a.record.distance > b.record.distance;
    });
}
