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

void Text::Paint(ScreenPainter& painter) const {
    std::vector<Writing::Letter> letters = Write(*this).letters;
    if (shownCount >= 0) letters.resize(std::min(letters.size(), static_cast<size_t>(shownCount)));
    // All outlines first, or each would cover the letter before it.
    const Colour edge = outlineColour * Colour{1, 1, 1, colour.a};
    if (outline > 0)
        for (const Writing::Letter& letter : letters)
            painter.Letter(letter.code, letter.pen, letter.size, edge, edge, outline);
    for (const Writing::Letter& letter : letters) {
        const Colour ink{letter.colour.r, letter.colour.g, letter.colour.b, colour.a};
        painter.Letter(letter.code, letter.pen, letter.size, ink, ink);
    }
}
