// Small views of figures, drawn once into a sheet and shown as pictures from then on: items, heads,
// icons.
#pragma once

#include "engine/screens/PictureBook.h"
#include "engine/screens/Sheet.h"

class Portraits {
  public:
    // Its part of the sheet. What is asked for is drawn before the sheet is next shown.
    static Bounds Find(const PictureBook::Figure& figure);
    // The sheet, complete. Needs an open window.
    static unsigned Texture();
};
