// The ways in which tweens and clips get from one value to the next: In starts slowly, Out ends
// slowly; Back and Elastic overshoot, Bounce comes to rest like a ball.
#pragma once

enum class Ease {
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InBack,
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    InBounce,
    OutBounce,
    InOutBounce
};

// How far the value is on its way when this share of the time has gone; both from 0 to 1.
float Eased(Ease ease, float share);
