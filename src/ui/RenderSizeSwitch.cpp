#include "ui/RenderSizeSwitch.h"

#include "engine/picture/Camera.h"
#include "engine/picture/Picture.h"

BIND(RenderSizeSwitch, Component) {
    FIELDS(scaleWidth, scaleHeight);
    CALL(setDesignContentScale);
}

void RenderSizeSwitch::OnProgramPause(bool isPaused) {
    if (!isPaused) setDesignContentScale();
}

// What the screens are laid out for, made as wide or high as the window's shape asks.
void RenderSizeSwitch::ChooseSize() {
    constexpr int designWidth = 960, designHeight = 540;
    const Vector2 screen = Camera::screen;
    const float shape = screen.x / screen.y, designShape = 1.0f * designWidth / designHeight;
    const int width = shape > designShape ? static_cast<int>(designHeight * shape) : designWidth;
    const int height = shape < designShape ? static_cast<int>(designWidth / shape) : designHeight;
    if (static_cast<float>(width) >= screen.x) return;
    scaleWidth = width;
    scaleHeight = height;
}

void RenderSizeSwitch::setDesignContentScale() {
    if (scaleWidth == 0 && scaleHeight == 0) ChooseSize();
    if (scaleWidth <= 0 || scaleHeight <= 0) return;
    scaleWidth += scaleWidth % 2 == 0 ? 1 : -1;  // another size, so that it is taken over anew
    Log::Info(std::to_string(scaleWidth) + "+++++++++++" + std::to_string(scaleHeight));
    Picture::SetWorldSize(scaleWidth, scaleHeight);
}
