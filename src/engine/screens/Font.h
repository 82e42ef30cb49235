// The one typeface of the game. Each letter is kept as a field of distances to its edge, so that
// one entry of the sheet serves every size and outline; it is made when the letter is first drawn.
#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/Maths.h"

class Font {
  public:
    // Sizes are shares of the letter size, counted from the pen on the base line.
    static constexpr float ascent = 0.88f, descent = 0.12f;
    static float Advance(char32_t letter);

    struct Entry {
        Vector2 low, high;            // of the field around the letter; the same when it is blank
        Vector2 sheetLow, sheetHigh;  // on the sheet, from 0 to 1
    };
    static Entry Find(char32_t letter);
    // Begins a new sheet when the old one is nearly full. Only between two canvases: entries that
    // were found before count no more.
    static void MakeRoom();

    static constexpr int sheetSize = 2048;    // pixels
    static constexpr float reach = 1 / 6.0f;  // how far from its edge a letter is known
    // One byte a pixel: above 127 lies inside a letter.
    static const std::vector<uint8_t>& Sheet();
    static uint32_t SheetChanges();  // grows with each new letter

    static std::u32string ToLetters(std::string_view text);  // from UTF-8
};
