/*
 * Renders letters with FreeType, turns them into distance fields and packs these into the cells of
 * one sheet. Find makes an entry when a letter is first asked for, and SheetChanges tells that the
 * pixels differ from before. MakeRoom forgets the entries but leaves the pixels, which are wiped
 * when the next letter is added. Advances are kept apart and outlast this.
 */
#include "engine/screens/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include "engine/screens/DistanceField.h"

namespace {
constexpr int emSize = 48, reachPixels = 8;
// Both must change together: 8 / 48 is the 1 / 6 of the header.
static_assert(Font::reach == static_cast<float>(reachPixels) / emSize);
// The few letters that are larger lose some of their margin.
constexpr int cellSize = emSize + 2 * reachPixels;
// 2048 / 64 = 32 cells in a row, so 1024 letters in all.
constexpr int cellsInRow = Font::sheetSize / cellSize;
constexpr size_t mostLetters = cellsInRow * cellsInRow, mostInCanvas = 250;

// The places where systems keep the font. Its Chinese face is the one that is used; the others have
// Japanese or Korean forms.
constexpr const char* places[] = {"/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc",
                                  "/usr/share/fonts/noto-cjk/NotoSansCJK-Bold.ttc",
                                  "/usr/share/fonts/google-noto-cjk/NotoSansCJK-Bold.ttc"};
constexpr int chineseFace = 2;

class Face {
  public:
    Face() {
        if (FT_Init_FreeType(&library) != 0) return;
        // The first place that opens wins; the rest are then skipped.
        for (const char* place : places)
            if (!face && FT_New_Face(library, place, chineseFace, &face) != 0) face = nullptr;
        if (face)
            FT_Set_Pixel_Sizes(face, 0, emSize);
        else
            Log::Error("no letters can be drawn: Noto Sans CJK Bold is not installed");
    }
    // Closes the face along with the library that owns it.
    ~Face() { FT_Done_FreeType(library); }
    Face(const Face&) = delete;
    Face& operator=(const Face&) = delete;

    // The slot belongs to the face and is overwritten by the next Load, so it has to be used up
    // before that. Null without a face or when loading fails.
    FT_GlyphSlot Load(char32_t letter) const {
        const bool isLoaded =
            face && FT_Load_Glyph(face, FT_Get_Char_Index(face, letter), FT_LOAD_NO_HINTING) == 0;
        return isLoaded ? face->glyph : nullptr;
    }

  private:
    FT_Library library = nullptr;
    FT_Face face = nullptr;
};

const Face& TheFace() {
    static const Face face;
    return face;
}

std::vector<uint8_t> sheet;
uint32_t sheetChanges = 0;
std::unordered_map<char32_t, Font::Entry> entries;

// The letter with an empty margin around it, cut where it is too large for its cell.
std::vector<uint8_t> WithMargin(const FT_Bitmap& bitmap, int width, int height) {
    std::vector<uint8_t> letter(static_cast<size_t>(width) * static_cast<size_t>(height));
    // `width` and `height` include the margin. The rows are `pitch` bytes apart in the bitmap,
    // which may be more than its width. What is too large loses its right and lower parts.
    for (int y = 0; y < height - 2 * reachPixels; ++y)
        std::copy_n(bitmap.buffer + y * bitmap.pitch, width - 2 * reachPixels,
                    letter.begin() + (y + reachPixels) * width + reachPixels);
    return letter;
}

Font::Entry Add(char32_t letter) {
    const FT_GlyphSlot glyph = TheFace().Load(letter);
    if (!glyph || FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL) != 0 || glyph->bitmap.width == 0)
        return {};
    const int width = std::min(static_cast<int>(glyph->bitmap.width) + 2 * reachPixels, cellSize);
    const int height = std::min(static_cast<int>(glyph->bitmap.rows) + 2 * reachPixels, cellSize);
    const std::vector<uint8_t> field =
        MakeDistanceField(WithMargin(glyph->bitmap, width, height), width, reachPixels);
    // The letter isn't in `entries` yet, so their count is the next free cell: number 33 lands in
    // column 1 of row 1, at (64, 64). Blank letters take up a number too.
    const int number = static_cast<int>(entries.size());
    const int left = number % cellsInRow * cellSize, top = number / cellsInRow * cellSize;
    for (int y = 0; y < height; ++y)
        std::copy_n(field.begin() + y * width, width,
                    sheet.begin() + (top + y) * Font::sheetSize + left);
    ++sheetChanges;
    const auto place = [](int x, int y, float unit) {
        return Vector2{static_cast<float>(x), static_cast<float>(y)} * (1 / unit);
    };
    // FreeType gives the left and top edges from the pen, with the top counted upwards. A top of
    // 35 with 35 rows gives y = 43 and height 51, so the field reaches from -8 to 43, in pixels of
    // a 48 pixel letter. Rows of the sheet run downwards, hence sheetLow takes the bottom row.
    const int x = glyph->bitmap_left - reachPixels, y = glyph->bitmap_top + reachPixels;
    return {place(x, y - height, emSize), place(x + width, y, emSize),
            place(left, top + height, Font::sheetSize), place(left + width, top, Font::sheetSize)};
}
}  // namespace

float Font::Advance(char32_t letter) {
    static std::unordered_map<char32_t, float> advances;
    // The guess put in here stays if the letter can't be loaded.
    const auto [place, isNew] = advances.try_emplace(letter, letter < 0x2000 ? 0.55f : 1.0f);
    if (!isNew) return place->second;
    // The face counts in thousandths.
    if (const FT_GlyphSlot glyph = TheFace().Load(letter))
        place->second =
            std::round(static_cast<float>(glyph->linearHoriAdvance) / 65.536f / emSize) / 1000;
    return place->second;
}

Font::Entry Font::Find(char32_t letter) {
    const auto known = entries.find(letter);
    if (known != entries.end()) return known->second;
    // A full sheet gives a blank that isn't kept, so the letter can still be made after MakeRoom.
    if (entries.size() == mostLetters) return {};
    if (entries.empty()) sheet.assign(static_cast<size_t>(sheetSize) * sheetSize, 0);
    // Add runs before the new entry is inserted, as the right side of an assignment goes first;
    // its cell number relies on that.
    return entries[letter] = Add(letter);
}

void Font::MakeRoom() {
    // Clears above 774 entries, which leaves a canvas room for 250 new letters.
    if (entries.size() + mostInCanvas > mostLetters) entries.clear();
}

const std::vector<uint8_t>& Font::Sheet() {
    return sheet;
}
uint32_t Font::SheetChanges() {
    return sheetChanges;
}

std::u32string Font::ToLetters(std::string_view text) {
    std::u32string letters;
    for (size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i++]);
        // The first byte tells how many follow and keeps its low bits: E4 B8 AD gives 4, then
        // 0x138, then 0x4E2D. A text that ends too early just ends its last letter.
        const int more = first < 0xC0 ? 0 : first < 0xE0 ? 1 : first < 0xF0 ? 2 : 3;
        char32_t letter = more == 0 ? first : first & (0x3Fu >> more);
        for (int k = 0; k < more && i < text.size(); ++k)
            letter = letter << 6 | (static_cast<unsigned char>(text[i++]) & 0x3Fu);
        letters += letter;
    }
    return letters;
}
