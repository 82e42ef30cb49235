/*
 * Scrolls a shape's pattern at a speed that can change gradually. V2 counts in patterns and is
 * turned into world units when it is written to the shape; OnShow makes the opposite conversion,
 * so the flow goes on from the shape's present offset.
 */
#include "world/ChangeMaterialOffest.h"

#include "core/Tool.h"
#include "engine/picture/Shape.h"

BIND(ChangeMaterialOffest, Component) {
    FIELDS(x, y, isIgnoreTimeScale, V2);
    CALL(SetDoubleSpeed);
}

namespace {
constexpr float patternSize = 64;  // units of the world

// One whole pattern less looks the same: 1.2 becomes 0.2. That is enough while a frame moves it by
// less than one pattern.
float WithinOne(float offset) {
    return offset > 1 ? offset - 1 : offset < -1 ? offset + 1 : offset;
}
}  // namespace

void ChangeMaterialOffest::OnCreate() {
    thisRenderer = Get<Shape>();
}

void ChangeMaterialOffest::OnShow() {
    speed = {x, y};
    V2 = thisRenderer->offset * (1 / patternSize);
}

void ChangeMaterialOffest::SetDoubleSpeed(float speedAdd) {
    constexpr float seconds = 2;
    target = Vector2{x, y} * (speedAdd > 0 ? speedAdd : 1);
    change = (target - speed) * (1 / seconds);
    endChangeTm = Tool::time + seconds;
    isChangeSpeed = true;
}

void ChangeMaterialOffest::OnFrame() {
    const float passed = isIgnoreTimeScale ? Tool::unscaledDeltaTime : Tool::deltaTime;
    if (isChangeSpeed) {
        isChangeSpeed = endChangeTm > Tool::time;
        // The last step takes the target itself, so uneven frames leave no error.
        speed = isChangeSpeed ? speed + change * passed : target;
    }
    V2 += speed * passed;
    V2 = {WithinOne(V2.x), WithinOne(V2.y)};
    thisRenderer->offset = V2 * patternSize;
}
