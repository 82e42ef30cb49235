/*
 * Walks the objects below a canvas and lists their widgets and figures, with the place, clip,
 * alpha and touchability that painting and hit tests need. An object's plane is flattened onto the
 * right and up axes of the eye, which gives a Flat and a rectangle in it. What groups, clips and
 * pressed buttons do is gathered in a Mood that is passed down by value, so that siblings don't
 * affect one another. Of starts with the mood of everything around the canvas.
 */
#include "engine/screens/CanvasContent.h"

#include "engine/picture/Camera.h"
#include "engine/picture/Drawn.h"
#include "engine/screens/Button.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Group.h"
#include "engine/screens/Rect.h"
#include "engine/screens/Widget.h"

bool Flat::Find(Vector2 seen, Vector2& point) const {
    // Solves seen = at + x * a + y * b by determinants. With x = (2, 0), y = (0, 1) and at = (10,
    // 0), the place (14, 3) gives area 2, way (4, 3) and the point (2, 3). `point` stays as it was
    // when the result is false.
    const float area = x.x * y.y - x.y * y.x;
    if (std::abs(area) < 1e-6f) return false;
    const Vector2 way = seen - at;
    point = Vector2{way.x * y.y - way.y * y.x, way.y * x.x - way.x * x.y} * (1 / area);
    return true;
}

Flat Flat::Scaled(float factor, Vector2 about) const {
    // `about` stays where it is: with factor 0.5 about 4, a place at 10 moves to 7.
    return {x * factor, y * factor, about + (at - about) * factor};
}

bool Area::Holds(Vector2 point) const {
    return point.x >= low.x && point.y >= low.y && point.x <= high.x && point.y <= high.y;
}

Area Area::Within(const Area& outer) const {
    // Areas that don't meet give a low above its high, and such an area holds no point.
    return {Max(low, outer.low), Min(high, outer.high)};
}

bool Shown::LiesAt(Vector2 seen) const {
    Vector2 point;
    return bounds.Holds(seen) && place.Find(seen, point) && Area{low, high}.Holds(point);
}

bool Shown::IsAllOver() const {
    // A little less than half, so that rounding at the border doesn't spoil the test. The four
    // corners are enough, as both the flattened rectangle and the bounds are convex.
    const Vector2 corner = Canvas::Size() * 0.4999f, other{corner.x, -corner.y};
    return LiesAt(corner) && LiesAt(corner * -1) && LiesAt(other) && LiesAt(other * -1);
}

namespace {
Area Around(const Flat& place, Vector2 low, Vector2 high) {
    // All four corners count: in a turned or mirrored plane, `low` need not be seen at the lower
    // left.
    Area bounds{place * low, place * low};
    for (const Vector2 corner : {high, Vector2{low.x, high.y}, Vector2{high.x, low.y}}) {
        const Vector2 seen = place * corner;
        bounds.low = Min(bounds.low, seen);
        bounds.high = Max(bounds.high, seen);
    }
    return bounds;
}
}  // namespace

bool Shown::IsCutOff() const {
    constexpr Vector2 beyond{60, 60};  // that a text may reach out of its rectangle
    // Compares upright boxes, so a turned widget near a corner of the clip may be kept though
    // nothing of it shows.
    const Area around = Around(place, low - beyond, high + beyond);
    return around.low.x > bounds.high.x || around.low.y > bounds.high.y ||
           around.high.x < bounds.low.x || around.high.y < bounds.low.y;
}

namespace {
class Lister {
  public:
    Lister(const Canvas& canvas, float share) : share(share) {
        const Ref<Camera> eye = canvas.Eye();
        // Without an eye the world's own axes and origin are used.
        if (!eye) return;
        right = eye->object.Right();
        up = eye->object.Up();
        origin = eye->object.Position();
    }

    // What an object hands on to all below it.
    struct Mood {
        Area bounds;
        float alpha = 1;
        bool isTouchable = true;
        float shrinking = 1;
        Vector2 shrinksTo;
    };

    // A canvas inside another one fades, closes, shrinks and is cut with all around it.
    Mood MoodAround(const Object& object) const {
        const Ref<Object> outer = object.Parent();
        // Recurses to the root first, then applies the moods from the outermost object inwards.
        return outer ? MoodIn(*outer, Seen(*outer), MoodAround(*outer)) : Mood{};
    }

    void List(const Object& object, Mood mood) {
        Panel panel = Seen(object);
        // The mood comes before the listing, so an object's own group, clip and button act on its
        // own widgets too. Clips and the middle of a button are taken from the panel before it
        // shrinks.
        mood = MoodIn(object, panel, mood);
        if (mood.shrinking != 1) panel.place = panel.place.Scaled(mood.shrinking, mood.shrinksTo);
        for (Component* component : object.Components()) {
            if (!component->IsActive()) continue;
            if (auto* widget = As<Widget>(component))
                content.shown.push_back({widget, panel.place, panel.low, panel.high, mood.bounds,
                                         mood.alpha, mood.isTouchable && widget->isTouchable});
            else if (auto* drawn = As<Drawn>(component))
                content.figures.push_back(
                    {{drawn, PlaceOf(*drawn, mood), mood.alpha}, mood.bounds});
        }
        // Children follow the object's own components and so lie in front of them. One with a
        // layer of its own that is on is left out here, with all below it.
        for (int i = 0; i < object.ChildCount(); ++i) {
            const Ref<Object> child = object.Child(i);
            if (child->IsActive() && !HasOwnLayer(*child)) List(*child, mood);
        }
    }

    CanvasContent content;

  private:
    struct Panel {
        Flat place;
        Vector2 low, high;
    };
    Panel Seen(const Object& object) const {
        const Ref<Rect> rect = object.Get<Rect>();
        const Vector2 size = rect ? rect->Size() : Vector2{};
        // Measured from the pivot: a size of 100 x 40 with its pivot in the middle runs from (-50,
        // -20) to (50, 20). Without a Rect it is a single point.
        const Vector2 low = rect ? size * rect->pivot * -1 : Vector2{};
        return {See(Place(object)), low, low + size};
    }

    static Mood MoodIn(const Object& object, const Panel& panel, Mood mood) {
        for (Component* component : object.Components()) {
            if (!component->IsActive()) continue;
            if (const auto* group = As<Group>(component)) {
                // Groups multiply, so 0.5 inside 0.5 gives 0.25; once one is closed to fingers,
                // none below can open it again.
                mood.alpha *= group->alpha;
                mood.isTouchable = mood.isTouchable && group->isTouchable;
            } else if (As<Clip>(component)) {
                mood.bounds = Around(panel.place, panel.low, panel.high).Within(mood.bounds);
            } else if (const auto* button = As<Button>(component);
                       button && button->Shrinking() != 1) {
                // A shrinking button inside another one replaces the outer factor and centre; they
                // are not multiplied.
                mood.shrinking = button->Shrinking();
                mood.shrinksTo = panel.place * ((panel.low + panel.high) * 0.5f);
            }
        }
        return mood;
    }

    Matrix Place(const Object& object) const {
        // At share 1 the world matrix is used, so a list made then doesn't depend on `way`. An
        // object without a widget takes its current place at any share.
        const Ref<Widget> widget = share < 1 ? object.Get<Widget>() : nullptr;
        return widget ? widget->way.At(object, share) : object.World();
    }

    Matrix PlaceOf(const Drawn& drawn, const Mood& mood) const {
        Matrix place = drawn.way.At(drawn.object, share);
        if (mood.shrinking == 1) return place;
        const Vector3 middle = origin + right * mood.shrinksTo.x + up * mood.shrinksTo.y;
        const Vector3 way = place.at - middle;
        // The axes shrink in all three directions, but the place moves only across the screen and
        // keeps its depth. At k = 0.9 a figure 100 units right of the middle moves back by 10, to
        // 90.
        const Vector3 onScreen = right * Dot(way, right) + up * Dot(way, up);
        const float k = mood.shrinking;
        return {place.x * k, place.y * k, place.z * k, place.at - onScreen * (1 - k)};
    }

    static bool HasOwnLayer(const Object& object) {
        const Ref<Layer> layer = object.Get<Layer>();
        return layer && layer->IsOn();
    }

    Vector2 SeeWay(Vector3 way) const { return {Dot(way, right), Dot(way, up)}; }
    Flat See(const Matrix& world) const {
        return {SeeWay(world.x), SeeWay(world.y), SeeWay(world.at - origin)};
    }

    float share;
    Vector3 right = Vector3::right, up = Vector3::up, origin;
};
}  // namespace

CanvasContent CanvasContent::Of(const Canvas& canvas, float share) {
    Lister lister(canvas, share);
    lister.List(canvas.object, lister.MoodAround(canvas.object));
    // `content` is a member, which a plain return would copy.
    return std::move(lister.content);
}
