// Keys as a driver's fingers hold them: told anew in each frame, fed to the game when it changes.
#pragma once

#include "engine/Input.h"

namespace Keys {
inline void Hold(const std::string& key, bool isDown) {
    if (Input::IsHeld(key) != isDown) Input::FeedKey(key, isDown);
}
}  // namespace Keys
