// How many pictures of a role the player has lit, each with a video. It outlives runs.
#pragma once

#include "core/ItemEnum.h"

struct LitPictures {
    static int Count(ItemEnum role);
    static void Add(ItemEnum role);
};
