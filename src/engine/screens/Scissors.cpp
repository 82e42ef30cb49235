/*
 * Converts an area in design units, counted from the middle of the canvas, to GL's scissor box in
 * pixels from the lower left, and switches the test off at the end.
 */
#include "engine/screens/Scissors.h"

#include "engine/picture/Gl.h"
#include "engine/screens/Canvas.h"

Scissors::Scissors(const Area& bounds) {
    const Vector2 half = Canvas::Size() * 0.5f;
    const Area seen = bounds.Within({half * -1, half});
    const auto pixel = [](float place) {
        return static_cast<int>(std::lround(place / Canvas::UnitsPerPixel()));
    };
    const int left = pixel(seen.low.x + half.x), bottom = pixel(seen.low.y + half.y);
    // Both edges are rounded, not the width, so adjoining areas share an edge. Negative sizes
    // become 0, since glScissor rejects them.
    width = std::max(pixel(seen.high.x + half.x) - left, 0);
    height = std::max(pixel(seen.high.y + half.y) - bottom, 0);
    glEnable(GL_SCISSOR_TEST);
    glScissor(left, bottom, width, height);
}

Scissors::~Scissors() {
    glDisable(GL_SCISSOR_TEST);
}
