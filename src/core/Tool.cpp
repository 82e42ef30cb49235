/*
 * Gathers shared helpers: a copy of the clock's values, delayed actions, tests of a place against
 * the camera's view, small sums and the drawing of curves. ToolUpdate refreshes the copied time
 * values once a frame. The view tests compare z for the sides and y for the height, so they suit a
 * camera that looks along x.
 */
#include "core/Tool.h"

#include "core/Data.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Lines.h"

BIND(ToolUpdate, Component) {}

void ToolUpdate::OnFrame() {
    Tool::deltaTime = Clock::deltaTime;
    Tool::unscaledDeltaTime = Clock::unscaledDeltaTime;
    Tool::frameCount = static_cast<float>(Clock::frameCount);
    Tool::time = static_cast<float>(Clock::time);
    Tool::unscaledTime = static_cast<float>(Clock::unscaledTime);
    Tool::timeScale = Clock::timeScale;
}

namespace {
// In game time even a delay of 0 passes through a wait, and a negative one counts as 0. In real
// time a delay of 0 or less runs the action without waiting.
Sequence ActLater(std::function<void()> action, float delayTime, bool isIgnoreTimeScale) {
    if (!isIgnoreTimeScale)
        co_await Seconds(std::max(delayTime, 0.f));
    else if (delayTime > 0)
        co_await RealSeconds(delayTime);
    if (action) action();
}
}  // namespace

Running Tool::SetCoroutine(Component& behaviour, std::function<void()> action, float delayTime,
                           bool isIgnoreTimeScale) {
    return behaviour.Run(ActLater(std::move(action), delayTime, isIgnoreTimeScale).EndWithSwitch());
}

Running Tool::SetCoroutine(Component& behaviour, Sequence sequence) {
    return behaviour.Run(std::move(sequence));
}

// The order is top left, top right, bottom left, bottom right as the camera sees them, and the
// tests below rely on these indexes.
std::array<Vector3, 4> Tool::GetCorners(const Ref<Camera>& camera, float distance) {
    if (!camera) return {};
    const Object& eye = camera->object;
    const Vector2 half = camera->HalfSizeAt(distance);
    const Vector3 middle = eye.Position() + eye.Forward() * distance;
    const Vector3 right = eye.Right() * half.x, up = eye.Up() * half.y;
    return {middle - right + up, middle + right + up, middle - right - up, middle + right - up};
}

bool Tool::CheckInCamera(const Object& target, float distance) {
    const auto corners = GetCorners(Camera::Main(), distance);
    const Vector3 place = target.Position();
    // Corner 1 gives the right and upper limits, 0 the left and 3 the lower, which takes z to grow
    // towards the right of the view.
    return place.z <= corners[1].z && place.z >= corners[0].z && place.y <= corners[1].y &&
           place.y >= corners[3].y;
}

bool Tool::CheckInCameraRect(const Object& target, float disCamera) {
    const auto corners = GetCorners(Camera::Main(), disCamera);
    const Vector4 margins = Data::self->ObjOutCameraRectV4;
    const Vector3 place = target.Position();
    // The margins are added to the limits: w right, z left, x top, y bottom. To widen the view,
    // those for left and bottom must be negative.
    return place.z <= corners[1].z + margins.w && place.z >= corners[0].z + margins.z &&
           place.y <= corners[1].y + margins.x && place.y >= corners[3].y + margins.y;
}

// True means that z lies within the view, widened by distance on both sides, or that there is no
// camera. The half width is taken at the target's depth along x: with 8 there, a distance of 2 and
// the eye at z 100, 90 to 110 pass.
bool Tool::CheckIsOutOfCamera(Vector3 target, float distance) {
    const Ref<Camera> camera = Camera::Main();
    if (!camera) return true;
    const Vector3 eye = camera->object.Position();
    const float half = camera->HalfSizeAt(std::abs(eye.x - target.x)).x + distance;
    return eye.z - half <= target.z && target.z <= eye.z + half;
}

float Tool::GetScreen() {
    return Camera::screen.x / Camera::screen.y;
}

// The gap between two round bodies: centres 5 apart with radii 1 and 1.5 leave 2.5. It is negative
// when they overlap.
float Tool::GetDistanceDisBody(Vector3 targetV3, Vector3 selfV3, float targetBodyRadius,
                               float selfBodyRadius) {
    return Distance(targetV3, selfV3) - targetBodyRadius - selfBodyRadius;
}

int Tool::GetAddRandom(int num) {
    return num < 2 ? 1 : num + Random::game.Below(0, 10);
}

// Logs the time of all runs together, not of one.
void Tool::SetCheckEfficiency(const std::function<void()>& action, int Num) {
    const double start = Clock::RealTime();
    for (int i = 0; i < Num; ++i) action();
    Log::Info("效率检测" + std::to_string(Clock::RealTime() - start));
}

// A Catmull-Rom curve from the second point to the last but one; the outer two only shape its
// ends. It needs at least four points, or the clamp's upper limit falls below 0.
Vector3 Tool::GetPointOnCurve(const List<Vector3>& points, float t) {
    // Six points make 3 stretches. At t = 0.5 way is 1.5, so first is 1 and s is 0.5, between
    // points[2] and points[3]. At t = 1 way is 3, first is held at 2 and s becomes 1, which lands
    // on points[4].
    const float way = static_cast<float>(points.Count() - 3) * t;
    const int first = std::clamp(static_cast<int>(std::floor(way)), 0, points.Count() - 4);
    const float s = way - static_cast<float>(first);
    const Vector3 a = points[first], b = points[first + 1], c = points[first + 2],
                  d = points[first + 3];
    return 0.5f * ((-a + 3 * b - 3 * c + d) * (s * s * s) + (2 * a - 5 * b + 4 * c - d) * (s * s) +
                   (c - a) * s + 2 * b);
}

void Tool::SetDrawGizmosStraight(const List<Vector3>& points) {
    constexpr Colour red{1, 0, 0, 1};
    for (int i = 1; i < points.Count(); ++i) Lines::Draw(points[i - 1], points[i], red);
}

void Tool::SetDrawGizmosCurved(const List<Vector3>& points) {
    if (points.IsEmpty()) return;
    // Both end points are doubled, because the curve leaves out its outer points and would
    // otherwise miss them.
    List<Vector3> way{points[0]};
    for (const Vector3 point : points) way.Add(point);
    way.Add(points[points.Count() - 1]);
    const int samples = way.Count() * 10;
    List<Vector3> curve;
    // A single point makes a way of three, too short for GetPointOnCurve, so nothing is drawn. Two
    // points make a way of four and 41 samples.
    for (int i = 0; way.Count() > 3 && i <= samples; ++i)
        curve.Add(GetPointOnCurve(way, static_cast<float>(i) / static_cast<float>(samples)));
    SetDrawGizmosStraight(curve);
}
