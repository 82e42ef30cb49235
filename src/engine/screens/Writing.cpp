/*
 * Turns a text with marks into letters that each have a size, a colour and a pen. MarkReader takes
 * out the marks, LineBreaker gathers the letters word by word into lines with pens counted from
 * the line's start, and Place moves these pens into the rectangle. Writing::Of runs all three, and
 * again at smaller sizes while a text that shrinks doesn't fit. Heights grow upwards, so the lines
 * go down from the top by subtraction.
 */
#include "engine/screens/Writing.h"

#include "engine/screens/Font.h"
#include "engine/screens/Text.h"

namespace {
using Letter = Writing::Letter;

struct Line {
    std::vector<Letter> letters;
    float width = 0, height = 0;
};

// "<size=40>" and "<colour=#ffcc33>" hold up to "</size>" and "</colour>"; other signs are text.
class MarkReader {
  public:
    // The text's own size and colour lie at the bottom of the stacks and are never removed, so
    // back() is valid throughout. Marks may nest: in "<size=40>a<size=20>b</size>c</size>" the c
    // has 40 again.
    explicit MarkReader(const Text& text)
        : rest(text.text), sizes{text.size}, colours{text.colour} {}

    std::vector<Letter> Read() {
        std::vector<Letter> letters;
        while (!rest.empty()) {
            const size_t end = rest.find('>');
            // A mark that can't be applied is left in place and read below as plain text.
            if (rest[0] == '<' && end != std::string_view::npos && Apply(rest.substr(1, end - 1))) {
                rest.remove_prefix(end + 1);
                continue;
            }
            // Searches from the second character, so that a '<' at the front is consumed and the
            // loop moves on: "a<b" is read as "a" and then "<b".
            const size_t next = std::min(rest.find('<', 1), rest.size());
            for (const char32_t code : Font::ToLetters(rest.substr(0, next)))
                letters.push_back({code, sizes.back(), colours.back(), {}});
            rest.remove_prefix(next);
        }
        return letters;
    }

  private:
    bool Apply(std::string_view mark) {
        if (mark == "/size") return Close(sizes);
        if (mark == "/colour") return Close(colours);
        return Open(mark, "size=", sizes) || Open(mark, "colour=", colours);
    }
    template <class T>
    static bool Close(std::vector<T>& stack) {
        // A closing mark with nothing open still counts as a mark and vanishes from the text.
        if (stack.size() > 1) stack.pop_back();
        return true;
    }
    template <class T>
    static bool Open(std::string_view mark, std::string_view name, std::vector<T>& stack) {
        if (!mark.starts_with(name)) return false;
        try {
            stack.push_back(values::Parse<T>(mark.substr(name.size())));
            return true;
        } catch (const std::exception&) {
            return false;
        }
    }

    std::string_view rest;
    std::vector<float> sizes;
    std::vector<Colour> colours;
};

bool IsOneOf(char32_t code, std::u32string_view set) {
    return set.find(code) != std::u32string_view::npos;
}

// Chinese breaks between any two letters but keeps its punctuation; words and numbers stay whole.
bool MayBreakBetween(char32_t before, char32_t after) {
    if (before == ' ') return true;
    // Unless a space parts them, closing signs don't begin a line and opening ones don't end it.
    if (IsOneOf(after, U"，。！？、：；）》”’…·%,.!?:;)") || IsOneOf(before, U"（《“‘("))
        return false;
    // One such letter on either side is enough: 第1 may part, 12 may not.
    return before >= 0x2E80 || after >= 0x2E80;
}

float Advance(const Letter& letter) {
    return Font::Advance(letter.code) * letter.size;
}

// Good for one text, as Break moves its lines out at the end.
class LineBreaker {
  public:
    LineBreaker(float width, float emptySize) : width(width), emptySize(emptySize) {}

    std::vector<Line> Break(const std::vector<Letter>& letters) {
        size_t wordStart = 0;
        for (size_t i = 0; i < letters.size(); ++i) {
            if (letters[i].code == '\n') {
                Add(letters, wordStart, i);
                // Skips the line break itself, which so becomes no letter of the writing.
                wordStart = i + 1;
                EndLine(letters[i].size);
            } else if (i > wordStart && MayBreakBetween(letters[i - 1].code, letters[i].code)) {
                Add(letters, wordStart, i);
                wordStart = i;
            }
        }
        Add(letters, wordStart, letters.size());
        // Runs for an empty text too, so there is at least one line, with a height.
        EndLine(letters.empty() ? emptySize : letters.back().size);
        return std::move(lines);
    }

  private:
    void Add(const std::vector<Letter>& letters, size_t from, size_t to) {
        // Spaces don't count for whether a word fits. In a width of 100 with 70 taken, a word of
        // 30 with a space of 8 after it stays, though the line's width then becomes 108.
        float wordWidth = 0;
        for (size_t i = from; i < to; ++i)
            if (letters[i].code != ' ') wordWidth += Advance(letters[i]);
        // A word longer than a whole line isn't split: it gets a line that is still empty and
        // sticks out. The 0.01 forgives rounding.
        if (line.width > 0 && line.width + wordWidth > width + 0.01f) EndLine(letters[from].size);
        for (size_t i = from; i < to; ++i) {
            line.letters.push_back(letters[i]);
            line.letters.back().pen.x = line.width;
            line.width += Advance(letters[i]);
            line.height = std::max(line.height, letters[i].size);
        }
    }
    void EndLine(float sizeWhenEmpty) {
        // An empty line takes its height from the line break that ends it, or from the last letter
        // or `emptySize` at the end of the text.
        if (line.letters.empty()) line.height = sizeWhenEmpty;
        lines.push_back(std::exchange(line, {}));
    }

    float width, emptySize;
    Line line;
    std::vector<Line> lines;
};

// Relies on the order of Align and VerticalAlign, whose values count 0, 1, 2 from the left and
// from the top.
float ShareOf(int place) {  // 0, a half or all of the room that is left
    return static_cast<float>(place) * 0.5f;
}

Writing Place(std::vector<Line> lines, const Text& text, Vector2 low, Vector2 room) {
    Writing writing;
    for (size_t i = 0; i < lines.size(); ++i) {
        writing.size.x = std::max(writing.size.x, lines[i].width);
        // The first line has no spacing above it: two lines of 20 with a spacing of 1.2 take 20 +
        // 24 = 44.
        writing.size.y += lines[i].height * (i == 0 ? 1 : text.lineSpacing);
    }
    // Negative when the text is too tall; in the middle it then sticks out equally above and
    // below.
    const float free = room.y - writing.size.y;
    float top = low.y + room.y - free * ShareOf(static_cast<int>(text.verticalAlign));
    for (size_t i = 0; i < lines.size(); ++i) {
        const Line& line = lines[i];
        // The same extra as in the sum above, or the lines would not end where writing.size.y
        // says.
        if (i > 0) top -= line.height * (text.lineSpacing - 1);
        const float left = low.x + (room.x - line.width) * ShareOf(static_cast<int>(text.align));
        const float base = top - line.height * Font::ascent;
        for (Letter letter : line.letters) {
            letter.pen = {left + letter.pen.x, base};
            writing.letters.push_back(letter);
        }
        top -= line.height;
    }
    return writing;
}
}  // namespace

Writing Writing::Of(const Text& text, Vector2 low, Vector2 room) {
    constexpr float endless = 1e9f, smallest = 8;
    const float width = text.wraps && room.x > 0 ? room.x : endless;
    // From 24 it goes to 22.56, then 21.2 and so on. The first size at or below `smallest` is
    // taken even if it doesn't fit, which ends the loop.
    for (float size = text.size;; size *= 0.94f) {
        // Marks shrink with the rest.
        std::vector<Letter> letters = MarkReader(text).Read();
        // A part marked with 40 in a text of 24 has 20 once the text is down to 12.
        for (Letter& letter : letters) letter.size *= size / text.size;
        Writing writing = Place(LineBreaker(width, size).Break(letters), text, low, room);
        const bool isFitting = writing.size.x <= room.x && writing.size.y <= room.y;
        if (!text.shrinks || isFitting || size <= smallest) return writing;
    }
}
