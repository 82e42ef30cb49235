#include "engine/screens/Text.h"

#include "engine/screens/Rect.h"
#include "engine/screens/ScreenPainter.h"
#include "engine/screens/Writing.h"

BIND_ENUM(Align, Left, Centre, Right)
BIND_ENUM(VerticalAlign, Top, Middle, Bottom)
BIND(Text, Widget) {
    FIELDS(text, size);
    FIELDS(align, verticalAlign, outline, outlineColour, lineSpacing, wraps, shrinks, shownCount);
}

namespace {
Writing Write(const Text& text) {
    const Ref<Rect> rect = text.Get<Rect>();
    return rect ? Writing::Of(text, rect->Low(), rect->Size()) : Writing::Of(text, {}, {});
}
}  // namespace

int Text::CharacterCount() const {
    return static_cast<int>(Write(*this).letters.size());
}

Vector2 Text::WrittenSize() const {
    return Write(*this).size;
}

Writing Text::Shown() const {
    Writing writing = Write(*this);
    std::vector<Writing::Letter>& letters = writing.letters;
    if (shownCount >= 0) letters.resize(std::min(letters.size(), static_cast<size_t>(shownCount)));
    return writing;
}

void Text::PaintEdges(ScreenPainter& painter, const Writing& writing, Colour edge,
                      Vector2 by) const {
    const Colour shown = edge * Colour{1, 1, 1, colour.a};
    for (const Writing::Letter& letter : writing.letters)
        painter.Letter(letter.code, letter.pen + by, letter.size, shown, shown, outline);
}

void Text::Paint(ScreenPainter& painter) const {
    const Writing writing = Shown();
    // All outlines first, or each would cover the letter before it.
    if (outline > 0) PaintEdges(painter, writing, outlineColour);
    for (const Writing::Letter& letter : writing.letters) {
        const Colour ink{letter.colour.r, letter.colour.g, letter.colour.b, colour.a};
        painter.Letter(letter.code, letter.pen, letter.size, ink, ink);
    }
}
