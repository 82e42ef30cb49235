// What videos do for a role: some together earn it, and one a day raises it while it is young.
#pragma once

#include <functional>
#include <string>

#include "core/RoleType.h"

struct RoleVideos {
    static int Missing(RoleType roleType, int roleI);  // until it is the player's
    // Shows the next one. `redraw` runs after it, unless it was the last.
    static void Watch(RoleType roleType, int roleI, std::function<void()> redraw);
    // One more was watched. Answers what to tell the player.
    static std::string Count(RoleType roleType, int roleI);

    static bool HasFreeLevel(RoleType roleType, int roleI);
    // Shows the video for it. `action` runs once the role was raised.
    static void WatchForLevel(RoleType roleType, int roleI, std::function<void()> action);
};
