/*
 * Draws lines as flat strips turned towards the eye. One holder, made at the first line and kept
 * across scenes, collects them for all callers.
 */
#include "engine/picture/Lines.h"

#include "engine/picture/Batch.h"

BIND(Lines, Graphic) {
    FIELD(showPaths);
}

void Lines::Draw(Vector3 from, Vector3 to, Colour colour, float seconds) {
    static Ref<Lines> all;
    if (!all) {
        const Ref<Object> holder = Object::Make("(lines)");
        holder->KeepAcrossScenes();
        all = holder->Add<Lines>();
    }
    all->lines.push_back({from, to, colour, Clock::time + seconds});
}

void Lines::OnLateFrame() {
    // Strictly earlier, so that a line with 0 seconds outlives the late frame of its own moment.
    std::erase_if(lines, [](const Line& line) { return line.end < Clock::time; });
}

void Lines::AddTo(Batch& batch) const {
    constexpr float width = 0.2f;
    for (const Line& line : lines) {
        const Vector3 way = line.to - line.from;
        // At right angles to both the line and the gaze, so the strip shows its full width.
        const Vector3 across = Cross(way, batch.view.eye.at - line.from).Normalized();
        const Batch::Look look{line.colour, 1, 0, {}, 0, false};
        batch.AddFlat({way, across * width, Cross(way, across), line.from + way * 0.5f}, look);
    }
}
