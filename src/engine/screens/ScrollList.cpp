#include "engine/screens/ScrollList.h"

#include "engine/Input.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Screens.h"

BIND_ENUM(ListWay, Down, Right)
BIND(ScrollList, PointerHandler) {
    FIELDS(way, abreast, gap, place);
    CALL(End);
}

namespace {
constexpr float slowing = 3, pullingBack = 12, rollingOut = 16;  // shares a second
constexpr float wheelStep = 70;                                  // units
constexpr float slowest = 4;                                     // units a second

float Share(float perSecond, float seconds) {
    return 1 - std::exp(-perSecond * seconds);
}
}  // namespace

Vector2 ScrollList::Turned(Vector2 size) const {
    return way == ListWay::Right ? size : Vector2{size.y, size.x};
}

float ScrollList::Window() const {
    return Turned(Get<Rect>()->Size()).x;
}

bool ScrollList::IsOver(Vector2 point) const {
    const Ref<Object> touched = Screens::ObjectAt(point);
    return touched && touched->GetInParents<ScrollList>() == this;
}

void ScrollList::OnBeginDrag(const Pointer&) {
    isHeld = true;
    dragged = speed = rolling = 0;
}

void ScrollList::OnDrag(const Pointer& pointer) {
    const Vector2 moved = pointer.moved * Canvas::UnitsPerPixel();
    const float way = this->way == ListWay::Right ? -moved.x : moved.y;
    const bool isBeyond = place + way < 0 || place + way > End();
    place += isBeyond ? way / 2 : way;
    dragged += way;
}

void ScrollList::OnFrame() {
    const float seconds = Clock::unscaledDeltaTime;
    if (isHeld) {
        speed = (speed + std::exchange(dragged, 0) / seconds) / 2;
        return;
    }
    for (const Input::Finger& finger : Input::Fingers())
        if (speed != 0 && finger.wentDown && IsOver(finger.point)) speed = 0;
    TakeWheel();
    RunOut(seconds);
}

void ScrollList::TakeWheel() {
    const Input::Finger* const mouse = Input::FindFinger(0);
    if (Input::Wheel() == 0 || !mouse || !IsOver(mouse->point)) return;
    speed = 0;
    const float wanted = place + rolling - Input::Wheel() * wheelStep;
    rolling = std::clamp(wanted, 0.f, End()) - place;
}

void ScrollList::RunOut(float seconds) {
    const float rolled = rolling * Share(rollingOut, seconds);
    rolling -= rolled;
    place += rolled + speed * seconds;
    const float beyond = place - std::clamp(place, 0.f, End());
    place -= beyond * Share(pullingBack, seconds);
    speed -= speed * Share(beyond == 0 ? slowing : pullingBack * 2, seconds);
    if (std::abs(speed) < slowest) speed = 0;
    if (speed == 0 && std::abs(beyond) < 0.5f) place = std::clamp(place, 0.f, End());
}

void ScrollList::OnHide() {
    isHeld = false;
    speed = rolling = 0;
}

void ScrollList::LayOut() {
    std::vector<Ref<Rect>> shown;
    float width = 0;  // of the widest child, across the way
    for (const Ref<Object>& child : object.Children())
        if (const Ref<Rect> rect = child->Get<Rect>(); rect && child->IsActiveSelf()) {
            shown.push_back(rect);
            width = std::max(width, Turned(rect->Size()).y);
        }
    const Vector2 between = Turned(gap);
    length = 0;
    const auto count = static_cast<size_t>(std::max(abreast, 1));
    for (size_t from = 0; from < shown.size(); from += count) {
        const std::vector<Ref<Rect>> line(
            shown.begin() + static_cast<long>(from),
            shown.begin() + static_cast<long>(std::min(from + count, shown.size())));
        float thickness = 0;
        for (const Ref<Rect>& rect : line) thickness = std::max(thickness, Turned(rect->Size()).x);
        if (from > 0) length += between.x;
        PutLine(line, length - place, thickness, width + between.y);
        length += thickness;
    }
}

// The middle of a full line lies in the middle of the list.
void ScrollList::PutLine(const std::vector<Ref<Rect>>& line, float from, float thickness,
                         float width) {
    const Ref<Rect> own = Get<Rect>();
    const Vector2 low = own->Low(), high = own->High(), middle = (low + high) * 0.5f;
    const float along = from + thickness / 2;
    float across = -width * static_cast<float>(std::max(abreast, 1) - 1) / 2;
    for (const Ref<Rect>& rect : line) {
        const Vector2 centre = way == ListWay::Right ? Vector2{low.x + along, middle.y - across}
                                                     : Vector2{middle.x + across, high.y - along};
        const Vector3 scale = rect->object.LocalScale();
        const Vector2 at = centre - (rect->Low() + rect->High()) * 0.5f * Vector2{scale.x, scale.y};
        rect->object.SetLocalPosition({at.x, at.y, rect->object.LocalPosition().z});
        across += width;
    }
}
