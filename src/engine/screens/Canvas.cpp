/*
 * Fits the canvases to the window and turns what lies below them into quads and figures. In the
 * late turn, cameras and those rectangles that have no rectangle around them get the current size;
 * in the draw turn, the listed widgets take a step of their way. Prepare makes the list and has to
 * run before Draw, which paints from it and keeps the result in `last`. OnHide hands that result
 * on to fade.
 */
#include "engine/screens/Canvas.h"

#include "engine/picture/Camera.h"
#include "engine/picture/Picture.h"
#include "engine/picture/Window.h"
#include "engine/screens/CanvasContent.h"
#include "engine/screens/Font.h"
#include "engine/screens/Portraits.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Widget.h"

BIND(Canvas, Layer) {
    FIELD(camera);
}

namespace {
constexpr Vector2 designSize{960, 540};

void KeepWide(const Ref<Camera>& eye) {
    if (!eye) return;
    eye->isForScreens = true;
    eye->isOrthographic = true;
    eye->orthographicSize = Canvas::Size().y / 2;
}

void FitAll() {
    static Vector2 fitted;
    // `fitted` starts at zero, so the first call counts as a resize too.
    const bool isResized = std::exchange(fitted, Canvas::Size()) != Canvas::Size();
    for (const Ref<Canvas>& canvas : Canvas::InOrder()) {
        KeepWide(canvas->camera);
        const Ref<Object> outer = canvas->object.Parent();
        if (outer && outer->Get<Rect>()) continue;  // that one fits it too
        if (const Ref<Rect> rect = canvas->Get<Rect>()) rect->Fit(isResized);
    }
}
const bool isFitted = World::At(World::Turn::Late, FitAll);

const bool isFollowed = World::At(World::Turn::Draw, [] {
    if (!Window::IsOpen()) return;
    for (const Ref<Canvas>& canvas : Canvas::InOrder())
        for (const Shown& shown : CanvasContent::Of(*canvas).shown)
            shown.widget->way.TakeStep(shown.widget->object);
});
}  // namespace

float Canvas::UnitsPerPixel() {
    // The larger ratio wins, so that the whole design area fits: 2400 x 1080 pixels give max(0.4,
    // 0.5) = 0.5 and a size of 1200 x 540.
    return std::max(designSize.x / Camera::screen.x, designSize.y / Camera::screen.y);
}

Vector2 Canvas::Size() {
    return Camera::screen * UnitsPerPixel();
}

std::vector<Ref<Canvas>> Canvas::InOrder() {
    std::vector<Ref<Canvas>> canvases;
    for (Layer* const layer : Layer::InOrder())
        if (auto* canvas = dynamic_cast<Canvas*>(layer)) canvases.push_back(canvas);
    return canvases;
}

Ref<Camera> Canvas::Eye() const {
    if (camera) return camera;
    // The search starts at the parent, so that a canvas can't find itself and recurse for ever.
    const Ref<Object> outer = object.Parent();
    const Ref<Canvas> canvas = outer ? outer->GetInParents<Canvas>() : nullptr;
    return canvas ? canvas->Eye() : nullptr;
}

void Canvas::OnCreate() {
    KeepWide(camera);
}

bool Canvas::Prepare() {
    content = CanvasContent::Of(*this, Picture::Share());
    return std::any_of(content.shown.begin(), content.shown.end(), [](const Shown& shown) {
        return shown.alpha >= 1 && shown.IsAllOver() && shown.widget->IsSolid();
    });
}

void Canvas::Draw() {
    Font::MakeRoom();
    ScreenPainter painter;
    Portraits::Collect([&] {
        // Emptied here, the painter holds nothing twice if the callback runs again.
        painter = {};
        for (const Shown& shown : content.shown) {
            if (shown.alpha <= 0 || shown.widget->colour.a <= 0 || shown.IsCutOff()) continue;
            painter.Begin(shown);
            shown.widget->Paint(painter);
        }
    });
    last = LastPicture(std::move(painter.Quads()), content.figures, Eye());
    last.Draw();
}

void Canvas::OnHide() {
    std::exchange(last, {}).Leave(order);
}
