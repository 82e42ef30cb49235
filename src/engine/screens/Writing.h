// Lays out a text in lines: marks, line breaks, alignment. Knows nothing of drawing.
#pragma once

#include <vector>

#include "engine/Maths.h"

class Text;

struct Writing {
    struct Letter {
        char32_t code;
        float size;
        Colour colour;
        Vector2 pen;  // on the base line
    };
    std::vector<Letter> letters;
    Vector2 size;  // what the lines take

    // In a rectangle with this lower left corner and size.
    static Writing Of(const Text& text, Vector2 low, Vector2 room);
};
