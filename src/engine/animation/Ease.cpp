/*
 * Turns a share of time into a share of the way for every member of the enumeration, from just ten
 * slow-start curves. Eased works out the family and the variant from the number of the enumerator,
 * looks the curve up in `starts`, and mirrors it for Out or joins two halves for InOut. The order
 * of the enumeration and of `starts` must therefore stay in step.
 */
#include "engine/animation/Ease.h"

#include "engine/Bind.h"

BIND_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic,
          InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo,
          InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic,
          InOutElastic, InBounce, OutBounce, InOutBounce)

namespace {
using Start = float (*)(float);

float Power(float t, int exponent) {
    float product = t;
    while (--exponent > 0) product *= t;
    return product;
}

float Bounce(float t) {
    constexpr float span = 2.75f;
    const auto hop = [t](float middle, float height) {
        return 7.5625f * (t - middle) * (t - middle) + height;
    };
    if (t < 1 / span) return hop(0, 0);
    if (t < 2 / span) return hop(1.5f / span, 0.75f);
    if (t < 2.5f / span) return hop(2.25f / span, 0.9375f);
    return hop(2.625f / span, 0.984375f);
}

// The slow start of each family, in the order of the enumeration.
constexpr Start starts[] = {
    [](float t) { return 1 - std::cos(t * Pi / 2); },
    [](float t) { return Power(t, 2); },
    [](float t) { return Power(t, 3); },
    [](float t) { return Power(t, 4); },
    [](float t) { return Power(t, 5); },
    [](float t) { return std::pow(2.f, 10 * (t - 1)); },
    [](float t) { return 1 - std::sqrt(1 - t * t); },
    [](float t) { return t * t * (2.70158f * t - 1.70158f); },
    [](float t) { return -std::pow(2.f, 10 * (t - 1)) * std::sin((t - 1.075f) * 2 * Pi / 0.3f); },
    [](float t) { return 1 - Bounce(1 - t); },
};
}  // namespace

float Eased(Ease ease, float share) {
    // The ends are exact because the curves are not asked there: the power in the Expo curve gives
    // about 0.001 at 0, and the Circ curve has no root beyond 1.
    if (ease == Ease::Linear || share <= 0 || share >= 1) return Clamp01(share);
    // Without Linear the members come in threes. InOutQuad is 6, so number is 5: 5 / 3 picks curve
    // 1, and 5 % 3 = 2 picks the joined form.
    const int number = static_cast<int>(ease) - 1;
    const Start start = starts[number / 3];
    switch (number % 3) {
        case 0:
            return start(share);
        case 1:
            return 1 - start(1 - share);
        default:
            return share < 0.5f ? start(2 * share) / 2 : 1 - start(2 - 2 * share) / 2;
    }
}
