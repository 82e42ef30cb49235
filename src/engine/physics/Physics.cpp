#include "engine/physics/Physics.h"

#include "engine/physics/Shape.h"
#include "engine/physics/Space.h"

RayHit Physics::Ray(Vector3 from, Vector3 direction, float length, int layerMask) {
    const Vector3 way = direction.Normalized();
    const Vector3 to = from + way * length;
    const Bounds around{{std::min(from.x, to.x), std::min(from.y, to.y), std::min(from.z, to.z)},
                        {std::max(from.x, to.x), std::max(from.y, to.y), std::max(from.z, to.z)}};
    RayHit first{.distance = length};
    Space::Get().VisitNear(around, layerMask, [&](const Placed& each) {
        const auto distance = each.shape.MeetRay(from, way, first.distance);
        if (!distance || (first.object && *distance >= first.distance)) return;
        first = {each.object, from + way * *distance, *distance};
    });
    return first;
}

std::vector<Ref<Object>> Physics::InSphere(Vector3 centre, float radius, int layerMask) {
    const Shape sphere = Shape::Sphere(centre, radius);
    std::vector<Ref<Object>> found;
    Space::Get().VisitNear(sphere.Around(), layerMask, [&](const Placed& each) {
        const Ref<Object> object = each.object;
        if (sphere.IsWithin(each.shape) &&
            std::find(found.begin(), found.end(), object) == found.end())
            found.push_back(object);
    });
    return found;
}
