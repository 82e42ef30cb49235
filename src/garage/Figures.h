// What the figures of the menus have in common.
#pragma once

#include <algorithm>

#include "engine/Object.h"
#include "engine/animation/StateBehaviour.h"

namespace Figures {
void Restart(const Ref<Object>& effect);
// An offer of roles lies over the garage: the figures keep quiet.
bool IsOfferOpen();

// Counts real time, and begins anew once it is full.
bool HasSettled(float& timer, float time);

template <class Names>
bool HasPlayed(const StateInfo& state, const Names& names) {
    return state.normalizedTime >= 1 &&
           std::any_of(std::begin(names), std::end(names),
                       [&](const char* name) { return state.IsName(name); });
}
}  // namespace Figures
