/*
 * Tells what lies under a point and, the other way round, at which point a thing can be reached.
 * ObjectAt searches canvases and their shown widgets from the last to the first and takes the
 * first hit. FindButton and Buttons start from the widgets and try points with FindOpenPoint,
 * which asks ObjectAt what a tap there would meet, so both directions agree on what covers what.
 */
#include "engine/screens/Screens.h"

#include "engine/picture/Camera.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/CanvasContent.h"
#include "engine/screens/Pointer.h"
#include "engine/screens/Widget.h"

namespace {
// Undoes the step at the start of ObjectAt; the two must change together. With 0.5 units to a
// pixel and a screen 800 wide, 100 units become 200 + 400 = 600.
Vector2 ToPixels(Vector2 seen) {
    return seen * (1 / Canvas::UnitsPerPixel()) + Camera::screen * 0.5f;
}

bool IsOnScreen(Vector2 point) {
    return Area{{0, 0}, Camera::screen}.Holds(point);
}

// The middle first, then all over the rectangle: a part of it may be covered.
std::optional<Vector2> FindOpenPoint(const Shown& shown, const Object& wanted) {
    for (const float y : {0.5f, 0.3f, 0.7f, 0.1f, 0.9f})
        for (const float x : {0.5f, 0.3f, 0.7f, 0.1f, 0.9f}) {
            const Vector2 inside = shown.low + (shown.high - shown.low) * Vector2{x, y};
            const Vector2 point = ToPixels(shown.place * inside);
            const Ref<Object> hit = IsOnScreen(point) ? Screens::ObjectAt(point) : nullptr;
            // A hit outside the wanted object means that something covers it here, and a hit
            // without a PointerHandler above it wouldn't answer.
            if (hit && hit->IsBelow(wanted) && PointerHandler::Above(hit)) return point;
        }
    return std::nullopt;
}
}  // namespace

Ref<Object> Screens::ObjectAt(Vector2 point) {
    const Vector2 seen = (point - Camera::screen * 0.5f) * Canvas::UnitsPerPixel();
    const std::vector<Ref<Canvas>> canvases = Canvas::InOrder();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        const std::vector<Shown> list = CanvasContent::Of(**canvas).shown;
        const auto hit = std::find_if(list.rbegin(), list.rend(),
                                      [&](const Shown& shown) { return shown.IsHitAt(seen); });
        // Given back even if no PointerHandler is above it, since a plain picture covers what lies
        // behind it too.
        if (hit != list.rend()) return hit->widget->object;
    }
    return nullptr;
}

std::optional<Vector2> Screens::FindButton(const std::string& pathEnd) {
    const std::vector<Ref<Canvas>> canvases = Canvas::InOrder();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas)
        for (const Shown& shown : CanvasContent::Of(**canvas).shown)
            for (Ref<Object> each = shown.widget->object; each; each = each->Parent()) {
                // The path may name a parent of the widget, so the whole chain upwards is tried.
                if (!each->IsAt(pathEnd)) continue;
                // Without an open point the search goes on, as another widget of the same object
                // may still have one.
                if (const std::optional<Vector2> point = FindOpenPoint(shown, *each)) return point;
            }
    return std::nullopt;
}

std::vector<Screens::Button> Screens::Buttons() {
    std::vector<Button> found;
    const std::vector<Ref<Canvas>> canvases = Canvas::InOrder();
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas)
        for (const Shown& shown : CanvasContent::Of(**canvas).shown) {
            const Ref<Object> object = PointerHandler::Above(shown.widget->object);
            const auto isSame = [&](const Button& each) { return each.object == object; };
            // Several widgets can share one handler, which is listed once, with the first open
            // point found. One whose first widget is covered isn't in `found` yet, so a later
            // widget can still bring it in.
            if (!object || std::any_of(found.begin(), found.end(), isSame)) continue;
            if (const std::optional<Vector2> point = FindOpenPoint(shown, *object))
                found.push_back({object, *point});
        }
    return found;
}
