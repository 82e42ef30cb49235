/*
 * Keeps the quads and figures of one painted canvas, so that they can be drawn again after the
 * canvas is hidden. Draw shows them at full strength. Leave moves them into a callback among the
 * layers, which draws them fainter until the time is up and then returns false.
 */
#include "engine/screens/LastPicture.h"

#include "engine/picture/Gl.h"
#include "engine/picture/Layer.h"
#include "engine/screens/Brush.h"
#include "engine/screens/Scissors.h"

namespace {
constexpr double fadeTime = 0.12, moment = 0.25;  // seconds
}  // namespace

LastPicture::LastPicture(std::vector<ScreenPainter::Quad> quads,
                         const std::vector<ShownFigure>& shown, Ref<Camera> eye)
    : quads(std::move(quads)), eye(eye), time(Clock::unscaledTime) {
    for (const ShownFigure& each : shown)
        figures.push_back({each.part.drawn, each.part.place, each.part.alpha, each.bounds});
}

void LastPicture::Draw() const {
    gl::The<Brush>().Draw(quads);
    DrawFigures(1);
}

// Those that a clip cuts in the same way are drawn together.
void LastPicture::DrawFigures(float alpha) const {
    if (!eye) return;
    // Goes by runs of neighbours, which keeps the order: bounds A, A, B, A make three groups. A
    // figure destroyed since is passed over.
    for (size_t from = 0, to = 0; from < figures.size(); from = to) {
        const Area bounds = figures[from].bounds;
        std::vector<Picture::Part> parts;
        for (; to < figures.size() && figures[to].bounds == bounds; ++to)
            if (Drawn* const drawn = figures[to].drawn.Get())
                parts.push_back({drawn, figures[to].place, figures[to].alpha * alpha});
        const Scissors scissors(bounds);
        if (!scissors.LeaveNothing()) Picture::DrawParts(parts, *eye);
    }
}

void LastPicture::Leave(int order) && {
    const double start = Clock::unscaledTime;
    // An empty picture has time -1 and stops here, as does one from before the clock was set back.
    const bool isSeen = time >= 0 && start >= time && start - time < moment;
    if (!isSeen || (quads.empty() && figures.empty())) return;
    Layer::LeaveBehind(order, [start, last = std::move(*this)] {
        // The first step counts: who closes a screen sees at once that it goes.
        const double passed = Clock::unscaledTime - start + Clock::step;
        if (passed < 0 || passed >= fadeTime) return false;
        const auto alpha = static_cast<float>(1 - passed / fadeTime);
        // Works on a copy, because alpha counts from the full picture and would otherwise pile up.
        std::vector<ScreenPainter::Quad> faded = last.quads;
        for (ScreenPainter::Quad& quad : faded) {
            quad.colour.a *= alpha;
            quad.lower.a *= alpha;
        }
        gl::The<Brush>().Draw(faded);
        last.DrawFigures(alpha);
        return true;
    });
}
