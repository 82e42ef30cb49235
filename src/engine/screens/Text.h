// Words on a screen, in the rectangle of their object. Line breaks count, and parts may have a size
// or colour of their own: "还差 <size=40>12</size> 枚" or "<colour=#ffcc33>金币</colour>".
#pragma once

#include <memory>

#include "engine/screens/PictureBook.h"
#include "engine/screens/Widget.h"

struct Writing;

enum class VerticalAlign { Top, Middle, Bottom };

class Text : public Widget {
  public:
    std::string text;
    float size = 24;  // of a line, in design units
    Align align = Align::Centre;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    float outline = 0;  // its width
    Colour outlineColour = PictureBook::ink;
    float lineSpacing = 1.2f;
    bool wraps = true;     // breaks lines that are too long
    bool shrinks = false;  // gets smaller until it fits
    int shownCount = -1;   // characters that are written so far; -1: all

    int CharacterCount() const;   // without marks
    Vector2 WrittenSize() const;  // what the text takes
    void Paint(ScreenPainter& painter) const override;

  protected:
    Writing Shown() const;
    // Every letter in one colour, as fat as its outline.
    void PaintEdges(ScreenPainter& painter, const Writing& writing, Colour edge,
                    Vector2 by = {}) const;

  private:
    struct Layout;
    const Writing& Written() const;

    mutable std::shared_ptr<const Layout> layout;  // the last one, as long as it fits
};
