/*
 * Paints texts with shadows and running colours, switches particles to real time and lets tips
 * rise. For a gradient, Paint lays out the text once, LinesOf measures each line, and each letter
 * then gets its colours by where it stands between the ends of its line. The other two components
 * work on their object when they are created, and a tip moves once Rise is run.
 */
#include "framework/ScreenEffects.h"

#include "engine/picture/Particles.h"
#include "engine/screens/Canvas.h"
#include "engine/screens/Font.h"
#include "engine/screens/ScreenPainter.h"
#include "engine/screens/Writing.h"
#include "framework/TweenShortcuts.h"

BIND(UFontEffect, Text) {
    FIELDS(isGradient, topColor, bottomColor);
    FIELDS(isShadow, shadowColor, shadowDistance);
}
BIND(USetParticleSysIgnoreTimeScale, Component) {}
BIND(UAlertTipItem, Component) {}

namespace {
// Starts inside out, with low above high, so that the first letter measured replaces both ends.
struct Span {
    float low = std::numeric_limits<float>::max(), high = std::numeric_limits<float>::lowest();
};

// The font's bounds are in parts of the letter size: with the pen at 100, size 20 and bounds of
// -0.2 and 0.8, the span is 96 to 116.
Span SpanOf(const Writing::Letter& letter) {
    const Font::Entry entry = Font::Find(letter.code);
    return {letter.pen.y + entry.low.y * letter.size, letter.pen.y + entry.high.y * letter.size};
}

// From the lowest to the highest point of each line, by its base line.
std::map<float, Span> LinesOf(const Writing& writing) {
    std::map<float, Span> lines;
    for (const Writing::Letter& letter : writing.letters) {
        const Span span = SpanOf(letter);
        // Letters share a line only if their pen heights are exactly equal, as the height is the
        // map's key.
        Span& line = lines[letter.pen.y];
        line = {std::min(line.low, span.low), std::max(line.high, span.high)};
    }
    return lines;
}
}  // namespace

void UFontEffect::Paint(ScreenPainter& painter) const {
    const Writing writing = Shown();
    // The shadow comes first so that the letters lie over it.
    if (isShadow) PaintEdges(painter, writing, shadowColor, shadowDistance);
    if (!isGradient) return Text::Paint(painter);
    // Text::Paint is not called on this path, so the outline has to be painted here, before the
    // letters.
    if (outline > 0) PaintEdges(painter, writing, outlineColour);
    const std::map<float, Span> lines = LinesOf(writing);
    for (const Writing::Letter& letter : writing.letters) {
        const Span line = lines.at(letter.pen.y), span = SpanOf(letter);
        // On a line from 96 to 116, a height of 106 gives 0.5, halfway between the two colours. Of
        // the text's own colour only the alpha is used, so fading the text still works.
        const auto colourAt = [&](float y) {
            return Lerp(bottomColor, topColor, (y - line.low) / (line.high - line.low)) *
                   Colour{1, 1, 1, colour.a};
        };
        painter.Letter(letter.code, letter.pen, letter.size, colourAt(span.high),
                       colourAt(span.low));
    }
}

// Runs once, so particles that are added below the object later keep their own setting.
void USetParticleSysIgnoreTimeScale::OnCreate() {
    for (const Ref<Particles>& particles : object.GetAllInChildren<Particles>())
        particles->isRealTime = true;
}

void UAlertTipItem::OnCreate() {
    object.SetAsLastSibling();
}

Sequence UAlertTipItem::Rise() {
    // On a canvas 1080 high a step is 135: the tip goes to 270 above its start in the first
    // second, to 405 in the next, then rests half a second and is destroyed. Both heights count
    // from the start, and the step is floored to stay whole.
    const float start = object.LocalPosition().y, step = std::floor(Canvas::Size().y / 8);
    for (const float height : {2 * step, 3 * step}) {
        UIFrame::TweenShortcuts::DOLocalMoveY(object, start + height, 1, true);
        co_await Seconds(1);
    }
    co_await Seconds(0.5);
    object.Destroy();
}
