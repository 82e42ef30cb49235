/*
 * Turns points of the world into pixels of the virtual screen and back, and keeps a list of the
 * living cameras in the order of their making. HalfSizeAt holds the whole shape of the view and
 * both conversions go through it, so they undo each other. Hidden cameras stay in the list, so
 * Main and InOrder ask for IsActive at every call.
 */
#include "engine/picture/Camera.h"

BIND(Camera, Component) {
    FIELDS(fieldOfView, isOrthographic, orthographicSize, depth);
    FIELDS(nearPlane, farPlane);
    FIELDS(layer, isForScreens, screen);
}

namespace {
std::vector<Camera*> all;
constexpr float usualAspect = 16 / 9.f;
}  // namespace

Camera::Camera() {
    all.push_back(this);
}

Camera::~Camera() {
    std::erase(all, this);
}

Ref<Camera> Camera::Main() {
    for (Camera* const camera : all)
        if (camera->IsActive() && camera->object.tag == "MainCamera") return camera;
    return nullptr;
}

std::vector<Ref<Camera>> Camera::InOrder() {
    std::vector<Ref<Camera>> cameras;
    for (Camera* const camera : all)
        if (camera->IsActive()) cameras.push_back(camera);
    // Stable, so that cameras of equal depth keep the order in which they were made.
    std::stable_sort(
        cameras.begin(), cameras.end(),
        [](const Ref<Camera>& a, const Ref<Camera>& b) { return a->depth < b->depth; });
    return cameras;
}

// A narrow screen sees as much from side to side as the usual one, and more above and below.
Vector2 Camera::HalfSizeAt(float distance) const {
    if (isOrthographic) return {orthographicSize * Aspect(), orthographicSize};
    // On 4:3 the half width is still 16/9 of this height, and the half height returned grows to
    // 4/3 of it; on 2:1 the width is twice this height, which stays as it is.
    const float height = std::tan(fieldOfView / 2 * DegreesToRadians) * distance;
    const float width = height * std::max(Aspect(), usualAspect);
    return {width, width / Aspect()};
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    const Vector3 seen = object.DirectionToLocal(point - object.Position());
    // Behind a perspective camera the half sizes are negative like z, which mirrors x and y, so
    // callers have to look at z.
    const Vector2 half = HalfSizeAt(seen.z);
    // What lies in the camera's own plane is seen nowhere.
    if (half.x == 0) return {0, 0, 0};
    return {(seen.x / half.x + 1) / 2 * screen.x, (seen.y / half.y + 1) / 2 * screen.y, seen.z};
}

Vector3 Camera::ScreenToWorld(Vector3 screenPoint) const {
    const Vector2 half = HalfSizeAt(screenPoint.z);
    const Vector3 seen{(screenPoint.x / screen.x * 2 - 1) * half.x,
                       (screenPoint.y / screen.y * 2 - 1) * half.y, screenPoint.z};
    return object.Position() + object.DirectionToWorld(seen);
}

Ray Camera::RayThrough(Vector2 screenPoint) const {
    // At distance 0 a perspective view has no size and its pixels would share one point, so its
    // rays begin at the near plane.
    const Vector3 origin =
        ScreenToWorld({screenPoint.x, screenPoint.y, isOrthographic ? 0 : nearPlane});
    const Vector3 beyond = ScreenToWorld({screenPoint.x, screenPoint.y, farPlane});
    return {origin, (beyond - origin).Normalized()};
}
