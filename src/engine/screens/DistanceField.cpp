/*
 * Measures how far the pixels of a letter lie from its edge, more finely than whole pixels. A
 * pixel that the edge crosses is taken as a short straight piece, placed by the pixel's coverage
 * and by the direction in which coverage rises. This piece lowers the squared distances of the
 * pixels within reach, so the nearest piece wins. At the end the roots become bytes on either side
 * of 128.
 */
#include "engine/screens/DistanceField.h"

#include "engine/Maths.h"

namespace {
constexpr float halfPiece = 0.35f;  // pixels; longer ones would stand out at corners

float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}

// From the middle of a pixel to the edge that leaves this share of it covered. The normal has
// length 1 and points into the letter.
float WayToEdge(Vector2 normal, float share) {
    // The covered part of a unit square is a triangle while the edge cuts off one corner, and a
    // strip with a slanted end beyond that; the two formulas are these areas solved for the way.
    // Normal (1, 0) with share 0.25 gives (0.5 - 0.25) * 1 = 0.25, a quarter pixel towards the
    // letter. Shares above a half mirror this with a minus. The normal must not be zero, as
    // `longer` divides.
    const float longer = std::max(std::abs(normal.x), std::abs(normal.y)),
                shorter = std::min(std::abs(normal.x), std::abs(normal.y));
    const float smallerPart = std::min(share, 1 - share);
    const bool isCorner = smallerPart < shorter / longer / 2;
    const float way = isCorner
                          ? (longer + shorter) / 2 - std::sqrt(2 * longer * shorter * smallerPart)
                          : (0.5f - smallerPart) * longer;
    return share < 0.5f ? way : -way;
}

class Letter {
  public:
    // Squares start at the full reach, so a pixel that no piece comes near ends at 0 or 255.
    // `coverage` is held by reference and must outlive this object.
    Letter(const std::vector<uint8_t>& coverage, int width, float reach)
        : coverage(coverage),
          width(width),
          height(static_cast<int>(coverage.size()) / width),
          reach(reach),
          squares(coverage.size(), reach * reach) {}

    std::vector<uint8_t> Measure() {
        // The outermost pixels are left out, because Normal reads all eight neighbours.
        for (int y = 1; y + 1 < height; ++y)
            for (int x = 1; x + 1 < width; ++x)
                if (IsOnEdge(x, y)) AddEdge(x, y);
        std::vector<uint8_t> field(coverage.size());
        for (size_t i = 0; i < field.size(); ++i) {
            // With reach 8, a distance of 2 pixels gives 31.875: 159 inside and 96 outside.
            const float far = std::sqrt(squares[i]) / reach * 127.5f;
            field[i] = static_cast<uint8_t>(
                std::clamp(coverage[i] < 128 ? 128 - far : 128 + far, 0.f, 255.f));
        }
        return field;
    }

  private:
    size_t Place(int x, int y) const {
        return static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x);
    }
    float Share(int x, int y) const { return static_cast<float>(coverage[Place(x, y)]) / 255; }

    // An edge may also run between two pixels.
    bool IsOnEdge(int x, int y) const {
        const float share = Share(x, y);
        if (share < 1) return share > 0;
        // A full pixel beside an empty one carries the edge between them; the empty one doesn't,
        // so it isn't added twice.
        return std::min({Share(x - 1, y), Share(x + 1, y), Share(x, y - 1), Share(x, y + 1)}) == 0;
    }

    Vector2 Normal(int x, int y) const {
        const auto rise = [&](int dx, int dy) {  // along one axis, its neighbours counting less
            const auto across = [&](int side) {
                return Share(x + dx + side * dy, y + dy + side * dx) -
                       Share(x - dx + side * dy, y - dy + side * dx);
            };
            return across(-1) + across(0) * std::sqrt(2.f) + across(1);
        };
        const Vector2 normal{rise(1, 0), rise(0, 1)};
        const float length = normal.Length();
        // Zero when opposite sides cancel out, as in a lone dot. AddEdge skips such a pixel, since
        // it has no direction.
        return length > 0 ? normal * (1 / length) : normal;
    }

    // The edge crosses the pixel as a straight piece, to which all around it find their distance.
    void AddEdge(int x, int y) {
        const Vector2 normal = Normal(x, y);
        if (normal == Vector2{}) return;
        const float way = WayToEdge(normal, Share(x, y));
        const int far = static_cast<int>(std::ceil(reach));
        const int left = std::max(x - far, 0), right = std::min(x + far, width - 1);
        for (int row = std::max(y - far, 0); row <= std::min(y + far, height - 1); ++row) {
            float* square = &squares[Place(left, row)];
            for (int column = left; column <= right; ++column, ++square) {
                const Vector2 off{static_cast<float>(column - x), static_cast<float>(row - y)};
                // `out` is the distance across the edge's line, `beyond` the one past the end of
                // the piece. For a pixel 3 along and 0 out, beyond is 2.65, so the line doesn't
                // count as endless.
                const float out = Dot(off, normal) - way;
                const float along = std::abs(Dot(off, {-normal.y, normal.x}));
                const float beyond = std::max(along - halfPiece, 0.f);
                *square = std::min(*square, out * out + beyond * beyond);
            }
        }
    }

    const std::vector<uint8_t>& coverage;
    const int width, height;
    const float reach;
    std::vector<float> squares;  // of the distances to the edge
};
}  // namespace

std::vector<uint8_t> MakeDistanceField(const std::vector<uint8_t>& coverage, int width,
                                       float reach) {
    return Letter(coverage, width, reach).Measure();
}
