// What a canvas shows in a picture. A closed screen leaves its last one behind, which fades in a
// moment where the screen stood among the others. No finger touches it.
#pragma once

#include "engine/picture/Camera.h"
#include "engine/picture/Drawn.h"
#include "engine/screens/ScreenPainter.h"

class LastPicture {
  public:
    LastPicture() = default;  // of nothing
    LastPicture(std::vector<ScreenPainter::Quad> quads, const std::vector<ShownFigure>& figures,
                Ref<Camera> eye);

    void Draw() const;
    // Fades it among the layers of this order, if it was seen a moment ago.
    void Leave(int order) &&;

  private:
    struct Figure {
        Ref<Drawn> drawn;  // may be destroyed meanwhile
        Matrix place;
        float alpha;
        Area bounds;
    };
    void DrawFigures(float alpha) const;

    std::vector<ScreenPainter::Quad> quads;
    std::vector<Figure> figures;
    Ref<Camera> eye;
    double time = -1;  // when it was drawn
};
