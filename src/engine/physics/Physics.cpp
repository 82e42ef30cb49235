/*
 * Answers rays and spheres in two stages: Space hands over the shapes near some rough bounds, and
 * each of these is then tested exactly.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/RoundBox.h"
#include "engine/physics/Space.h"

RayHit Physics::Ray(Vector3 from, Vector3 direction, float length, int layerMask) {
    const Vector3 way = direction.Normalized();
    const Vector3 to = from + way * length;
    const Bounds around = Bounds{from, from}.With({to, to});
    RayHit first{.distance = length};
    Space::Get().VisitNear(around, layerMask, [&](Object& object, const RoundBox& shape) {
        const auto distance = shape.MeetRay(from, way, first.distance);
        // Each hit shortens the ray for the shapes that follow; at equal distance the earlier one
        // stays.
        if (!distance || (first.object && *distance >= first.distance)) return;
        first = {object, from + way * *distance, *distance};
    });
    return first;
}

std::vector<Ref<Object>> Physics::InSphere(Vector3 centre, float radius, int layerMask) {
    const RoundBox sphere = RoundBox::Sphere(centre, radius);
    std::vector<Ref<Object>> found;
    Space::Get().VisitNear(sphere.Around(), layerMask, [&](Object& object, const RoundBox& shape) {
        // Compares with the last find alone, which relies on one object's colliders being visited
        // in a row.
        if ((found.empty() || found.back() != &object) && sphere.IsWithin(shape))
            found.push_back(object);
    });
    return found;
}
