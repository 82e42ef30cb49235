/*
 * Lays out the shown children of an object in lines, one behind the other. Turned swaps the axes
 * so that x runs along the way and y across it, which lets one calculation serve both directions.
 * Put groups the children and returns the length used, and PutLine sets their places.
 */
#include "engine/screens/Lines.h"

#include "engine/screens/Rect.h"

BIND_ENUM(ListWay, Down, Right)
BIND(LineUp, Component) {
    FIELDS(way, abreast, gap, align);
}

Vector2 Lines::Turned(Vector2 size) const {
    return way == ListWay::Right ? size : Vector2{size.y, size.x};
}

float Lines::Room(const Object& holder) const {
    return Turned(holder.Get<Rect>()->Size()).x;
}

float Lines::Thickness(const Line& line) const {
    float thickness = 0;
    for (const Ref<Rect>& rect : line) thickness = std::max(thickness, Turned(rect->Size()).x);
    return thickness;
}

float Lines::Put(Object& holder, float from) const {
    Line shown;
    float width = 0;  // of the widest child, across the way
    for (const Ref<Object>& child : holder.Children())
        if (const Ref<Rect> rect = child->Get<Rect>(); rect && child->IsActiveSelf()) {
            // Hidden children and those without a Rect take up no room.
            shown.push_back(rect);
            width = std::max(width, Turned(rect->Size()).y);
        }
    const Vector2 between = Turned(gap);
    const auto count = static_cast<size_t>(std::max(abreast, 1));
    float length = 0;
    for (size_t first = 0; first < shown.size(); first += count) {
        const Line line(shown.begin() + static_cast<long>(first),
                        shown.begin() + static_cast<long>(std::min(first + count, shown.size())));
        // Gaps lie between lines, not at the ends: lines of 30 and 20 with a gap of 10 give 60.
        if (first > 0) length += between.x;
        PutLine(holder, line, from + length, width + between.y);
        length += Thickness(line);
    }
    return length;
}

// The middle of a full line lies in the middle of the holder.
void Lines::PutLine(const Object& holder, const Line& line, float from, float width) const {
    const Ref<Rect> own = holder.Get<Rect>();
    const Vector2 low = own->Low(), high = own->High(), middle = (low + high) * 0.5f;
    const float along = from + Thickness(line) / 2;
    // With three abreast and a width of 50 this runs -50, 0, 50. It counts from `abreast`, so a
    // shorter last line starts where the full ones do.
    float across = -width * static_cast<float>(std::max(abreast, 1) - 1) / 2;
    for (const Ref<Rect>& rect : line) {
        const Vector2 centre = way == ListWay::Right ? Vector2{low.x + along, middle.y - across}
                                                     : Vector2{middle.x + across, high.y - along};
        const Vector3 scale = rect->object.LocalScale();
        // Puts the rectangle's middle, not its pivot, on the centre: one from 0 to 40 at scale 0.5
        // is set 10 before it.
        const Vector2 at = centre - (rect->Low() + rect->High()) * 0.5f * Vector2{scale.x, scale.y};
        rect->object.SetLocalPosition({at.x, at.y, rect->object.LocalPosition().z});
        across += width;
    }
}

void LineUp::LayOut() {
    const Lines lines{way, abreast, gap};
    // The first pass measures the length, the second moves everything by a share of the room left:
    // 300 - 200 at align 0.5 starts at 50.
    const float length = lines.Put(object, 0);
    if (align != 0) lines.Put(object, (lines.Room(object) - length) * align);
}
