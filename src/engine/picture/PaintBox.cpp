/*
 * Computes on the processor, pixel by pixel, how bright each paint pattern is and how much each
 * particle spot covers, and uploads the results as layers of one array texture. The constructor
 * fills one byte buffer layer after layer, patterns through Brightness and then spots through
 * Cover, and the upload relies on that order. Patterns have to close at their edges, because the
 * texture keeps GL's default of repeating.
 */
#include "engine/picture/PaintBox.h"

#include "engine/picture/Batch.h"

namespace {
constexpr int side = 256;  // pixels
using Pattern = Shape::Pattern;
using Spot = Batch::Spot;

// A field of the pattern, counted so that the last is followed by the first.
struct Field {
    int number;
    float within;  // from 0 to 1
};
// The remainder wraps places a little above 1: place 1.02 with 10 fields gives 10.2, so number 0
// and within 0.2. Negative places would give negative numbers.
Field FieldAt(float place, int count) {
    const float field = place * static_cast<float>(count);
    const float floor = std::floor(field);
    return {static_cast<int>(floor) % count, field - floor};
}

// The same for the same field, from 0 to 1.
float Chance(int x, int y) {
    uint32_t mixed =
        static_cast<uint32_t>(x) * 0x9e3779b1u + static_cast<uint32_t>(y) * 0x85ebca77u;
    mixed = (mixed ^ mixed >> 15) * 0x2c1b3c6du;
    mixed ^= mixed >> 12;
    return static_cast<float>(mixed & 0xffff) / 65535;
}

float Smooth(float from, float to, float value) {
    const float t = Clamp01((value - from) / (to - from));
    return t * t * (3 - 2 * t);
}

// How bright the paint is; both places go from 0 to 1.
float Brightness(Pattern pattern, float x, float y) {
    const auto waves = [](float place, int count) {
        return std::sin(place * 2 * Pi * static_cast<float>(count));
    };
    switch (pattern) {
        case Pattern::tiles:
            return 0.975f + 0.05f * Chance(FieldAt(x, 12).number, FieldAt(y, 12).number);
        case Pattern::stripes:
            return FieldAt(x, 5).within < 0.5f ? 0.94f : 1;
        case Pattern::planks: {
            const Field plank = FieldAt(y, 21);
            return (plank.within < 0.07f ? 0.92f : 0.99f) + 0.03f * Chance(plank.number, 1);
        }
        case Pattern::bricks: {
            const Field row = FieldAt(y, 20);
            // Odd rows move by half a brick, 0.05 of 0.1. The number of rows is even, so the bond
            // also fits where the pattern repeats.
            const Field brick = FieldAt(x + (row.number % 2 ? 0.05f : 0), 10);
            // Both gaps are equally thick: 0.1 of a row of 1/20 and 0.05 of a brick of 1/10 are
            // 0.005 each.
            const bool isGap = row.within < 0.1f || brick.within < 0.05f;
            return (isGap ? 0.86f : 0.98f) + 0.05f * Chance(brick.number, row.number);
        }
        case Pattern::water: {
            // Places enter with whole factors, so the waves close at the edges. Light shows only
            // where crests of both sines meet, since one alone stays below 1.1.
            const float bent = std::sin(2 * Pi * (4 * x + 0.2f * waves(y, 3)));
            return 0.96f + 0.16f * Smooth(1.1f, 1.5f, bent + waves(8 * y + x, 1));
        }
        case Pattern::grass:  // mown stripes of uneven patches
            return (FieldAt(x, 2).within < 0.5f ? 0.965f : 0.995f) +
                   0.035f * Chance(FieldAt(x, 20).number, FieldAt(y, 10).number);
        default:
            return 1;
    }
}

// How much of a spot lies there; both places go from -1 to 1.
float Cover(Spot spot, float x, float y) {
    const float far = std::hypot(x, y);
    const auto puff = [&](float atX, float atY, float radius) {
        return std::hypot(x - atX, y - atY) - radius;
    };
    switch (spot) {
        case Spot::dot:
            // Corners lie further out than 1, and a negative base with a broken exponent would
            // give NaN.
            return std::pow(std::max(1 - far, 0.f), 1.5f);
        case Spot::disc:
            return Smooth(0.98f, 0.93f, far);
        case Spot::ring:
            return Smooth(0.98f, 0.92f, far) * Smooth(0.68f, 0.76f, far);
        case Spot::star: {
            // Straight from each of the five points to the valley beside it.
            constexpr float tip = 0.96f, valley = 0.5f, apart = Pi / 5;
            // Counted in fifths of a turn from +y; what is missing to the nearest whole number
            // becomes the angle off the nearest tip, 0 to 36 degrees.
            const float points = std::atan2(x, y) / (2 * apart);
            const float off = std::abs(points - std::round(points)) * 2 * apart;
            // The straight line in polar form: off = 0 yields the tip, 0.96, and off = apart the
            // valley, 0.5.
            const float edge = tip * valley * std::sin(apart) /
                               (tip * std::sin(off) + valley * std::sin(apart - off));
            return Smooth(0.02f, -0.03f, far - edge);
        }
        case Spot::spark:
            return Smooth(0, 0.16f, 0.32f - std::sqrt(std::abs(x * y)) * 1.4f - far * 0.32f);
        case Spot::cloud:
            // Each puff is the distance to a circle's edge, negative inside, so the least of them
            // joins the three.
            return Smooth(0.04f, -0.04f,
                          std::min({puff(-0.42f, -0.12f, 0.4f), puff(0.4f, -0.16f, 0.42f),
                                    puff(0, 0.14f, 0.52f)}));
        case Spot::band:
            return Smooth(0.98f, 0.6f, std::abs(y));
    }
    return 1;
}
}  // namespace

PaintBox::PaintBox() {
    std::vector<uint8_t> pixels;
    pixels.reserve(side * side * (patterns + spots));
    // Samples lie at pixel centres, and adding 0.5 rounds instead of cutting off. Values have to
    // stay within 0 to 1 to fit a byte.
    const auto fill = [&](const auto& valueAt) {
        for (int y = 0; y < side; ++y)
            for (int x = 0; x < side; ++x)
                pixels.push_back(
                    static_cast<uint8_t>(valueAt((static_cast<float>(x) + 0.5f) / side,
                                                 (static_cast<float>(y) + 0.5f) / side) *
                                             255 +
                                         0.5f));
    };
    // Starts at 1, as pattern 0 means unpainted. Brightness 1 is stored as 204, which leaves room
    // for lighter paint; Painter hands the same `brightest` to the shader.
    for (int i = 1; i <= patterns; ++i)
        fill([i](float x, float y) {
            return Brightness(static_cast<Pattern>(i), x, y) / brightest;
        });
    for (int i = 0; i < spots; ++i)
        fill([i](float x, float y) {
            const int first = static_cast<int>(Spot::dot);
            return Cover(static_cast<Spot>(first + i), 2 * x - 1, 2 * y - 1);
        });
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, 7, GL_R8, side, side, patterns + spots);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, 0, side, side, patterns + spots, GL_RED,
                    GL_UNSIGNED_BYTE, pixels.data());
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    glGenerateMipmap(GL_TEXTURE_2D_ARRAY);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
}

// Goes back to unit 0 because Painter::Draw binds its shadow map right afterwards without choosing
// a unit.
void PaintBox::Use(GLenum unit) const {
    glActiveTexture(unit);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    glActiveTexture(GL_TEXTURE0);
}
