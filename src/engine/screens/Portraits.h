// Small views of figures, drawn once into a sheet and shown as pictures from then on: items, heads,
// icons.
#pragma once

#include <functional>

#include "engine/screens/CanvasContent.h"
#include "engine/screens/PictureBook.h"

struct Portrait {
    Area sheet;     // its part of the sheet, from 0 to 1
    Vector2 shape;  // width and height, the longer of them being 1
};

class Portraits {
  public:
    // Runs what asks for pictures. New ones take the place of those that have not been seen for
    // longest. When that is not enough, all are forgotten and it runs once more: what it asked for
    // at first counts no more.
    static void Collect(const std::function<void()>& ask);
    // For a picture of this size in design units: large ones are drawn more finely. What is asked
    // for is drawn before the sheet is next shown.
    static Portrait Find(const PictureBook::Figure& figure, float size);
    // The sheet, complete. Needs an open window.
    static unsigned Texture();
};
