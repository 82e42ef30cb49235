// Collects what a screen shows as quads. Each carries all that its look needs, so that a whole
// canvas is drawn in a few calls. Needs no window.
#pragma once

#include <string_view>
#include <vector>

#include "engine/screens/CanvasContent.h"
#include "engine/screens/PictureBook.h"

enum class FillWay;

class ScreenPainter {
  public:
    enum class Kind { Panel, Letter, Figure };
    // Read by the shader as it stands, but for its bounds.
    struct Quad {
        Flat place;                                // of its middle
        Vector2 half;                              // of its size, in its own units
        Area sheet;                                // letters and pictures: their part of it
        float radius, edge, shade, gloss, shadow;  // panels; `edge` is also how much a letter grows
        float kind;
        float turnShown;  // the share that is drawn, clockwise from the top
        float letterSize;
        Colour colour, lower;  // from the top to the bottom; panels: `lower` is the edge's colour
        Area bounds;
    };

    // What follows belongs to this picture or text.
    void Begin(const Shown& shown);
    void Plain(Colour colour);
    void Panel(const PictureBook::Panel& look, Colour tint);
    // `side`: where a word stands, from 0 at the left to 1.
    void Sign(const PictureBook::Sign& look, std::u32string_view letters, Colour tint,
              float side = 0.5f);
    void Figure(const PictureBook::Figure& look, Colour tint);
    // Only this share of what is drawn next for it.
    void Fill(float amount, FillWay way);
    // `growth` makes it fatter all around, for outlines.
    void Letter(char32_t letter, Vector2 pen, float size, Colour colour, Colour lower,
                float growth = 0);

    std::vector<Quad>& Quads() { return quads; }

  private:
    void OneLetter(const PictureBook::Sign& look, char32_t letter, Colour tint);
    void SignPart(const PictureBook::Sign& look, char32_t letter, Vector2 pen, float size,
                  Colour tint, bool isEdge);
    Quad& Add(Kind kind, Vector2 low, Vector2 high, Colour colour, Colour lower);
    void AddFromSheet(Kind kind, Area place, Area sheet, Colour colour, Colour lower);

    std::vector<Quad> quads;
    Shown shown{};
    Area filled;  // of its rectangle
    float turnShown = 1;
};
