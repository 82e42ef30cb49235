#include "engine/play/WorldDetail.h"

#include <iterator>

namespace {
// Each has about two thirds of the points of the one before it.
constexpr float shares[] = {1, 0.82f, 0.67f, 0.55f, 0.45f, 0.37f, 0.3f};
// Past five steps a picture the game would play slower.
constexpr double tooLong = 0.08, easily = 0.04;
constexpr int slowPictures = 3;
constexpr double quickSeconds = 3;
}  // namespace

float WorldDetail::After(double seconds) {
    slowInARow = seconds > tooLong ? slowInARow + 1 : 0;
    quickFor = seconds < easily ? quickFor + seconds : 0;
    if (slowInARow == slowPictures && coarser + 1 < static_cast<int>(std::size(shares))) {
        ++coarser;
        slowInARow = 0;
    }
    if (quickFor > quickSeconds && coarser > 0) {
        --coarser;
        quickFor = 0;
    }
    return shares[coarser];
}
