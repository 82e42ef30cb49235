#include "engine/screens/DistanceField.h"

namespace {
constexpr float far = 1e9f;

// Along one row or column: the least of each square distance plus the square of the way there.
// Walks the lower envelope of the parabolas that stand on all places.
class Envelope {
  public:
    explicit Envelope(int longest)
        : heights(static_cast<size_t>(longest)),
          feet(static_cast<size_t>(longest)),
          ends(static_cast<size_t>(longest) + 1) {}

    void Lower(float* squares, int count, int stride) {
        size_t last = 0;
        feet[0] = 0;
        ends[0] = -far;
        ends[1] = far;
        for (int i = 0; i < count; ++i) heights[static_cast<size_t>(i)] = squares[i * stride];
        for (int i = 1; i < count; ++i) {
            float meeting = Meet(i, feet[last]);
            while (last > 0 && meeting <= ends[last]) meeting = Meet(i, feet[--last]);
            feet[++last] = i;
            ends[last] = meeting;
            ends[last + 1] = far;
        }
        size_t foot = 0;
        for (int i = 0; i < count; ++i) {
            while (ends[foot + 1] < static_cast<float>(i)) ++foot;
            const auto way = static_cast<float>(i - feet[foot]);
            squares[i * stride] = heights[static_cast<size_t>(feet[foot])] + way * way;
        }
    }

  private:
    float Meet(int a, int b) const {
        const auto x = static_cast<float>(a), y = static_cast<float>(b);
        return (heights[static_cast<size_t>(a)] + x * x - heights[static_cast<size_t>(b)] - y * y) /
               (2 * (x - y));
    }
    std::vector<float> heights;
    std::vector<int> feet;
    std::vector<float> ends;
};

void Spread(std::vector<float>& squares, int width, int height) {
    Envelope envelope(std::max(width, height));
    for (int x = 0; x < width; ++x) envelope.Lower(squares.data() + x, height, width);
    for (int y = 0; y < height; ++y) envelope.Lower(squares.data() + y * width, width, 1);
}
}  // namespace

std::vector<uint8_t> MakeDistanceField(const std::vector<uint8_t>& coverage, int width,
                                       float reach) {
    const int height = static_cast<int>(coverage.size()) / width;
    std::vector<float> outside(coverage.size(), far), inside(coverage.size(), 0);
    for (size_t i = 0; i < coverage.size(); ++i) {
        const float share = static_cast<float>(coverage[i]) / 255;
        if (share == 0) continue;
        // A pixel that is half covered has the edge in its middle.
        const float ahead = std::max(0.5f - share, 0.0f), behind = std::max(share - 0.5f, 0.0f);
        outside[i] = share == 1 ? 0 : ahead * ahead;
        inside[i] = share == 1 ? far : behind * behind;
    }
    Spread(outside, width, height);
    Spread(inside, width, height);
    std::vector<uint8_t> field(coverage.size());
    for (size_t i = 0; i < field.size(); ++i) {
        const float distance = std::sqrt(inside[i]) - std::sqrt(outside[i]);
        field[i] = static_cast<uint8_t>(std::clamp(128 + distance / reach * 127.5f, 0.0f, 255.0f));
    }
    return field;
}
