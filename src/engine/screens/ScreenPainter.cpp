/*
 * Turns panels, words and pictures into a growing list of quads, placed and tinted but not yet
 * drawn. Begin sets the rectangle, place, alpha and bounds that the calls after it use; Fill may
 * then narrow how much of that is shown, until the next Begin. Each quad is made in Add, which
 * letters and figures reach through AddFromSheet, so that their part of the sheet is cut along
 * with them. Quads keep the order of the calls, so whatever should lie underneath has to be added
 * first.
 */
#include "engine/screens/ScreenPainter.h"

#include "engine/screens/Font.h"
#include "engine/screens/Image.h"
#include "engine/screens/Portraits.h"

namespace {
Vector2 Middle(Area bounds) {
    return (bounds.low + bounds.high) * 0.5f;
}

// The part of a sheet that belongs to a cut piece of what it covers.
Area CutSheet(Area sheet, Area whole, Area cut) {
    // Scales by sheet size per unit of `whole`. With a whole from 0 to 10, a cut from 0 to 5 and a
    // sheet from 0.2 to 0.4, one unit is 0.02 and the result runs from 0.2 to 0.3.
    const Vector2 size = whole.high - whole.low;
    const Vector2 perUnit{(sheet.high.x - sheet.low.x) / size.x,
                          (sheet.high.y - sheet.low.y) / size.y};
    return {sheet.low + (cut.low - whole.low) * perUnit,
            sheet.low + (cut.high - whole.low) * perUnit};
}
}  // namespace

void ScreenPainter::Begin(const Shown& next) {
    shown = next;
    // Whole again, so that a Fill for the thing before doesn't carry over.
    filled = {next.low, next.high};
    turnShown = 1;
}

// Measures from `shown`, not from `filled`, so a second call with the same way replaces the first
// instead of taking a share of it. Around leaves the rectangle whole and passes its share on in
// each quad.
void ScreenPainter::Fill(float amount, FillWay way) {
    const float share = Clamp01(amount);
    const Vector2 size = shown.high - shown.low;
    // From 10 to 210 with a share of 0.25, the right side moves to 60.
    if (way == FillWay::Right) filled.high.x = shown.low.x + size.x * share;
    if (way == FillWay::Up) filled.high.y = shown.low.y + size.y * share;
    if (way == FillWay::Around) turnShown = share;
}

// The reference points into `quads` and holds only until the next quad is added.
ScreenPainter::Quad& ScreenPainter::Add(Kind kind, Vector2 low, Vector2 high, Colour colour,
                                        Colour lower) {
    Quad& quad = quads.emplace_back();
    const Vector2 middle = (low + high) * 0.5f;
    // Only the middle goes through shown.place; `half` stays in the rectangle's own units, beside
    // the axes copied here.
    quad.place = {shown.place.x, shown.place.y, shown.place * middle};
    quad.half = high - middle;
    quad.kind = static_cast<float>(kind);
    quad.turnShown = turnShown;
    quad.colour = colour * Colour{1, 1, 1, shown.alpha};
    quad.lower = lower * Colour{1, 1, 1, shown.alpha};
    quad.bounds = shown.bounds;
    return quad;
}

void ScreenPainter::Plain(Colour colour) {
    Add(Kind::Panel, filled.low, filled.high, colour, colour);
}

void ScreenPainter::Panel(const PictureBook::Panel& look, Colour tint) {
    // A Fill of 0 to the right or up leaves no area, and so no quad.
    if (filled.low.x >= filled.high.x || filled.low.y >= filled.high.y) return;
    // A shadow or gloss alone earns no quad: it takes a visible colour or an edge.
    if (look.colour.a <= 0 && look.edge <= 0) return;
    Quad& quad =
        Add(Kind::Panel, filled.low, filled.high, look.colour * tint, look.edgeColour * tint);
    // Kept to half the shorter side: a panel of 100 by 20 with a radius of 16 gets 10.
    quad.radius = std::min({look.radius, quad.half.x, quad.half.y});
    quad.edge = look.edge;
    quad.shade = look.shade;
    quad.gloss = look.gloss;
    quad.shadow = look.shadow;
}

void ScreenPainter::Sign(const PictureBook::Sign& look, std::u32string_view letters, Colour tint,
                         float side) {
    // A single letter is fitted by its drawn shape instead of its advance.
    if (letters.size() == 1) return OneLetter(look, letters[0], tint);
    // In shares of the letter size, with an edge at both ends. Advances of 1.8 and an edge of 0.1
    // make 2; in a room of 100 by 90 the size is then the smaller of 100 / 2 and 90 / 1.2, which
    // is 50.
    float width = 2 * look.edge;
    for (const char32_t letter : letters) width += Font::Advance(letter);
    const Vector2 room = shown.high - shown.low;
    const float size = std::min(room.x / width, room.y / (1 + 2 * look.edge));
    const Vector2 corner{look.edge - width / 2, (Font::descent - Font::ascent) / 2};
    // If 40 units are left over, side 0 moves the word 20 to the left, 0.5 leaves it in the middle
    // and 1 moves it 20 to the right.
    const Vector2 shift{(room.x - width * size) * (side - 0.5f), 0};
    // All edges first, so that none lies over a neighbour.
    for (const bool isEdge : {true, false}) {
        Vector2 pen = Middle({shown.low, shown.high}) + corner * size + shift;
        for (const char32_t letter : letters) {
            SignPart(look, letter, pen, size, tint, isEdge);
            pen.x += Font::Advance(letter) * size;
        }
    }
}

void ScreenPainter::OneLetter(const PictureBook::Sign& look, char32_t letter, Colour tint) {
    // All digits are as large as a zero, whatever their width.
    const bool isDigit = letter >= '0' && letter <= '9';
    const Font::Entry measure = Font::Find(isDigit ? U'0' : letter);
    const Vector2 margin{Font::reach, Font::reach};
    // The box of an entry has Font::reach around it, which doesn't count as taken; only the share
    // look.edge of it is added back.
    const Vector2 room = shown.high - shown.low,
                  taken = measure.high - measure.low - margin * 2 + margin * 2 * look.edge;
    if (taken.x <= 0 || taken.y <= 0) return;
    const float size = std::min(room.x / taken.x, room.y / taken.y);
    const Font::Entry entry = Font::Find(letter);
    // Centred across by the letter itself, but in height by the measure, so that all digits stand
    // on one base line.
    const Vector2 middle{(entry.low.x + entry.high.x) / 2, (measure.low.y + measure.high.y) / 2};
    const Vector2 pen = Middle({shown.low, shown.high}) - middle * size;
    for (const bool isEdge : {true, false}) SignPart(look, letter, pen, size, tint, isEdge);
}

void ScreenPainter::SignPart(const PictureBook::Sign& look, char32_t letter, Vector2 pen,
                             float size, Colour tint, bool isEdge) {
    // Both passes share this growth, and the edge adds its own width: at size 50, a round of 0.02
    // and an edge of 0.1 give 1 for the face and 6 for the edge.
    const float fatter = look.round * size;
    // A lower colour without alpha means one colour from top to bottom.
    const Colour lower = look.lower.a > 0 ? look.lower : look.colour;
    const Colour edge = look.edgeColour * tint;
    if (!isEdge)
        Letter(letter, pen, size, look.colour * tint, lower * tint, fatter);
    else if (look.edge > 0)
        Letter(letter, pen, size, edge, edge, fatter + look.edge * size);
}

void ScreenPainter::Letter(char32_t letter, Vector2 pen, float size, Colour colour, Colour lower,
                           float growth) {
    const Font::Entry entry = Font::Find(letter);
    // Equal corners mean that there is nothing to draw for this letter.
    if (entry.low == entry.high) return;
    const size_t before = quads.size();
    AddFromSheet(Kind::Letter, {pen + entry.low * size, pen + entry.high * size},
                 {entry.sheetLow, entry.sheetHigh}, colour, lower);
    // A Fill may have cut the whole letter away. Then back() would be some earlier quad, or none
    // at all.
    if (quads.size() == before) return;
    quads.back().edge = growth;
    quads.back().letterSize = size;
}

void ScreenPainter::Figure(const PictureBook::Figure& look, Colour tint) {
    const Vector2 room = shown.high - shown.low, middle = Middle({shown.low, shown.high});
    const Portrait portrait = Portraits::Find(look, std::min(room.x, room.y));
    // Without a shape there is no picture, and the next line would divide by zero.
    if (portrait.shape == Vector2{}) return;
    // Keeps the proportions: a shape of 2 by 1 in a room of 100 by 100 gets size 50, so it is
    // drawn 100 by 50 when look.size is 1.
    const float size = std::min(room.x / portrait.shape.x, room.y / portrait.shape.y) * look.size;
    const Vector2 half = portrait.shape * (size / 2);
    AddFromSheet(Kind::Figure, {middle - half, middle + half}, portrait.sheet, look.colour * tint,
                 look.colour * tint);
}

void ScreenPainter::AddFromSheet(Kind kind, Area place, Area sheet, Colour colour, Colour lower) {
    // Without a Fill nothing is cut, so that letters and figures may reach beyond the rectangle.
    const bool isWhole = filled.low == shown.low && filled.high == shown.high;
    const Area cut = isWhole ? place : place.Within(filled);
    if (cut.low.x >= cut.high.x || cut.low.y >= cut.high.y) return;
    Add(kind, cut.low, cut.high, colour, lower).sheet = CutSheet(sheet, place, cut);
}
