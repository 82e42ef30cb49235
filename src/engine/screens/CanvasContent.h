// What a canvas shows at this moment, from the back to the front. Drawing and fingers go by the
// same list, so that what is seen is what is touched.
#pragma once

#include <vector>

#include "engine/Object.h"
#include "engine/picture/Picture.h"

class Canvas;
class Widget;

// An object's plane as the eye sees it: two axes and a place, in design units from the middle of
// the screen. Turned objects come out narrower or mirrored.
struct Flat {
    Vector2 x{1, 0}, y{0, 1}, at;

    constexpr Vector2 operator*(Vector2 p) const { return x * p.x + y * p.y + at; }
    // The point of the plane that is seen there; false when it is seen edge-on.
    bool Find(Vector2 seen, Vector2& point) const;
    Flat Scaled(float factor, Vector2 about) const;
};

// A part of the screen, in design units from its middle.
struct Area {
    Vector2 low{-1e6f, -1e6f}, high{1e6f, 1e6f};
    bool operator==(const Area&) const = default;
    bool Holds(Vector2 point) const;
    Area Within(const Area& outer) const;
};

struct Shown {
    Widget* widget;
    Flat place;
    Vector2 low, high;  // its rectangle, in its own units
    Area bounds;        // seen only inside this
    float alpha;
    bool isTouchable;

    bool IsHitAt(Vector2 seen) const { return isTouchable && LiesAt(seen); }
    bool IsAllOver() const;  // the screen
    bool IsCutOff() const;   // nothing of it can be seen, as in a long list

  private:
    bool LiesAt(Vector2 seen) const;
};

// A shape or effect that stands on the screen.
struct ShownFigure {
    Picture::Part part;
    Area bounds;
};

struct CanvasContent {
    std::vector<Shown> shown;
    std::vector<ShownFigure> figures;  // drawn after all of these

    // With things at this share of their way from the last step to this one.
    static CanvasContent Of(const Canvas& canvas, float share = 1);
};
