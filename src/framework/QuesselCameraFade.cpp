/*
 * Lays one image over the screen and moves its alpha along a curve. The fade owns the alpha, and
 * SetTexture changes only the picture and the other three channels, so either can change while the
 * other is at work. The short calls all lead to Fade.
 */
#include "framework/QuesselCameraFade.h"

#include "engine/screens/Canvas.h"
#include "engine/screens/Image.h"
#include "engine/screens/Rect.h"

BIND(QuesselCameraFade, Component) {}

namespace {
constexpr int inFrontOfAll = 30000;

// The tween counts from 0 to 1 and the curve turns that into alpha. InOut reaches 1 at half the
// time, so 0.25 seconds into a fade of 0.5.
Curve CoverOver(QuesselCameraFadeType fadeType) {
    switch (fadeType) {
        case QuesselCameraFadeType::In:
            return {{0, 0}, {1, 1}};
        case QuesselCameraFadeType::Out:
            return {{0, 1}, {1, 0}};
        default:
            return {{0, 0}, {0.5f, 1}, {1, 0}};
    }
}
}  // namespace

void QuesselCameraFade::OnInstance() {
    object.KeepAcrossScenes();
    // The rectangle has to be there before SetRect asks for it, and the cover before SetTexture
    // writes to it.
    Add<Rect>();
    SetRect();
    Add<Canvas>()->order = inFrontOfAll;
    cover = Add<Image>();
    cover->isTouchable = false;
    SetTexture({0, 0, 0, 0});
}

void QuesselCameraFade::SetTexture(Colour colour, const std::string& picture) {
    cover->picture = picture;
    // The alpha that is passed in has no effect.
    cover->colour = {colour.r, colour.g, colour.b, cover->colour.a};
}

void QuesselCameraFade::SetRect() {
    const Ref<Rect> rect = Get<Rect>();
    rect->stretch = {1, 1};
    rect->size = {};
    object.SetLocalPosition({});
}
void QuesselCameraFade::SetRect(float width, float height) {
    const Ref<Rect> rect = Get<Rect>();
    rect->stretch = {};
    rect->size = {width, height};
    // The position counts from the middle of the screen. On one of 1000 by 600, a cover of 400 by
    // 200 leaves 600 by 400 bare and moves to -300, 200.
    const Vector2 bare = Canvas::Size() - rect->size;
    object.SetLocalPosition({bare.x * -0.5f, bare.y * 0.5f, 0});
}

void QuesselCameraFade::Fade(QuesselCameraFadeType fadeType, float duration,
                             std::function<void()> callback) {
    // Otherwise two tweens would write the same alpha.
    fade.Stop();
    const Ref<Image> image = cover;
    const auto show = [image](float alpha) { image->colour.a = alpha; };
    fade = Tween::Count(object, 0, 1, duration, show).Ease(CoverOver(fadeType));
    if (callback) fade.OnDone(std::move(callback));
}

void QuesselCameraFade::FadeIn(std::function<void()> callback, float duration) {
    Fade(QuesselCameraFadeType::In, duration, std::move(callback));
}
void QuesselCameraFade::FadeOut(std::function<void()> callback, float duration) {
    Fade(QuesselCameraFadeType::Out, duration, std::move(callback));
}
void QuesselCameraFade::FadeInOut(std::function<void()> callback, float duration) {
    Fade(QuesselCameraFadeType::InOut, duration, std::move(callback));
}
