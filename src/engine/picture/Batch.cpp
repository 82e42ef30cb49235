#include "engine/picture/Batch.h"

namespace {
Batch::Record RecordOf(const Matrix& m, const Batch::Look& look) {
    return {{{m.x.x, m.y.x, m.z.x, m.at.x},
             {m.x.y, m.y.y, m.z.y, m.at.y},
             {m.x.z, m.y.z, m.z.z, m.at.z}},
            look.colour,
            look.glow,
            look.pattern,
            look.offset};
}

Meshes::Mesh FineEnough(Shape::Mesh mesh, float pixels) {
    switch (mesh) {
        case Shape::Mesh::box:
            return Meshes::box;
        case Shape::Mesh::soft:
            return Meshes::soft;
        case Shape::Mesh::sphere:
            return pixels < 9    ? Meshes::smallSphere
                   : pixels < 70 ? Meshes::sphere
                                 : Meshes::bigSphere;
        case Shape::Mesh::cylinder:
            return pixels < 9 ? Meshes::smallCylinder : Meshes::cylinder;
        case Shape::Mesh::cone:
            return Meshes::cone;
        case Shape::Mesh::ring:
            return Meshes::ring;
    }
    return Meshes::box;
}
}  // namespace

void Batch::Add(Shape::Mesh mesh, const Matrix& place, const Look& look) {
    const float radius = 0.5f * std::sqrt(place.x.LengthSquared() + place.y.LengthSquared() +
                                          place.z.LengthSquared());
    const bool isSeen = view.Sees(place.at, radius);
    const bool isSeeThrough = look.colour.a < 0.995f || look.glow > 1;
    const bool throwsShadow =
        sun && look.throwsShadow && !isSeeThrough && sun->Sees(place.at, radius);
    if (!isSeen && !throwsShadow) return;
    const float distance = view.DistanceAlong(place.at);
    const float pixels = radius * pixelsAtOneUnit / std::max(distance - radius, 1.f);
    const Meshes::Mesh fine = FineEnough(mesh, pixels);
    const Record record = RecordOf(place, look);
    if (isSeen && isSeeThrough) seeThrough.push_back({look.order, distance, fine, record});
    if (isSeen && !isSeeThrough) solid[fine].push_back(record);
    if (throwsShadow) shadows[fine].push_back(record);
}

void Batch::AddFlat(const Matrix& place, const Look& look) {
    const float radius = place.x.Length() + place.y.Length();
    if (view.Sees(place.at, radius))
        seeThrough.push_back(
            {look.order, view.DistanceAlong(place.at), Meshes::flat, RecordOf(place, look)});
}

void Batch::SortSeeThrough() {
    std::stable_sort(seeThrough.begin(), seeThrough.end(),
                     [](const SeeThrough& a, const SeeThrough& b) {
                         return a.order != b.order ? a.order < b.order : a.distance > b.distance;
                     });
}
