// Thin lines in the world, for whoever builds a level or a shot and wants to see the way that
// something takes. A shot draws its own when its data says so, paths when a play script does:
// `set Lines.showPaths true`.
#pragma once

#include "engine/picture/Drawn.h"

class Lines : public Drawn {
  public:
    // Stays for some seconds of game time; for one picture with 0.
    static void Draw(Vector3 from, Vector3 to, Colour colour, float seconds = 0);

    static inline bool showPaths = false;

    void OnLateFrame() override;
    void AddTo(Batch& batch) const override;

  private:
    struct Line {
        Vector3 from, to;
        Colour colour;
        double end;
    };
    std::vector<Line> lines;
};
