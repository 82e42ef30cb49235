/*
 * Keeps the laid out letters of a text and hands them to the painter. Written lays out anew only
 * when something that moves or colours letters has changed. Shown cuts a copy of the whole layout
 * down to `shownCount`, so letters keep their places while a text appears bit by bit.
 */
#include "engine/screens/Text.h"

#include <tuple>

#include "engine/screens/Rect.h"
#include "engine/screens/ScreenPainter.h"
#include "engine/screens/Writing.h"

BIND_ENUM(Align, Left, Centre, Right)
BIND_ENUM(VerticalAlign, Top, Middle, Bottom)
BIND(Text, Widget) {
    FIELDS(text, size);
    FIELDS(align, verticalAlign, outline, outlineColour, lineSpacing, wraps, shrinks, shownCount);
}

// With all that it depends on.
struct Text::Layout {
    // Holds copies in the same order as the tie in Written, with which it is compared.
    std::tuple<std::string, Colour, float, Align, VerticalAlign, float, bool, bool, Vector2,
               Vector2>
        cause;
    Writing writing;
};

// The reference holds until a later call finds a change and replaces the layout.
const Writing& Text::Written() const {
    const Ref<Rect> rect = Get<Rect>();
    const Vector2 low = rect ? rect->Low() : Vector2{}, room = rect ? rect->Size() : Vector2{};
    const Colour solid{colour.r, colour.g, colour.b, 1};  // a fade moves no letter
    const auto cause =
        std::tie(text, solid, size, align, verticalAlign, lineSpacing, wraps, shrinks, low, room);
    if (!layout || layout->cause != cause)
        layout = std::make_shared<Layout>(Layout{cause, Writing::Of(*this, low, room)});
    return layout->writing;
}

int Text::CharacterCount() const {
    return static_cast<int>(Written().letters.size());
}

Vector2 Text::WrittenSize() const {
    return Written().size;
}

Writing Text::Shown() const {
    Writing writing = Written();
    std::vector<Writing::Letter>& letters = writing.letters;
    // The lesser of both, as a count beyond the end would otherwise add blank letters.
    if (shownCount >= 0) letters.resize(std::min(letters.size(), static_cast<size_t>(shownCount)));
    return writing;
}

void Text::PaintEdges(ScreenPainter& painter, const Writing& writing, Colour edge,
                      Vector2 by) const {
    // The edge fades with the text: 0.5 of its own and 0.5 of the text make 0.25.
    const Colour shown = edge * Colour{1, 1, 1, colour.a};
    for (const Writing::Letter& letter : writing.letters)
        painter.Letter(letter.code, letter.pen + by, letter.size, shown, shown, outline);
}

void Text::Paint(ScreenPainter& painter) const {
    const Writing writing = Shown();
    // All outlines first, or each would cover the letter before it.
    if (outline > 0) PaintEdges(painter, writing, outlineColour);
    for (const Writing::Letter& letter : writing.letters) {
        // The alpha is taken from the text as it is now, since a fade doesn't renew the layout and
        // its letters may hold an older one.
        const Colour ink{letter.colour.r, letter.colour.g, letter.colour.b, colour.a};
        painter.Letter(letter.code, letter.pen, letter.size, ink, ink);
    }
}
