// Widgets that show an animation once are over when it has been played to its end.
#pragma once

#include "engine/animation/Animator.h"

inline bool HasPlayed(const Ref<Animator>& animator) {
    return animator && animator->State().normalizedTime >= 1;
}
