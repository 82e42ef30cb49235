// Precompiled for every file of the game: the standard headers in common use and the engine's core.
#pragma once

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <functional>
#include <limits>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/Bind.h"
#include "engine/Clock.h"
#include "engine/Component.h"
#include "engine/List.h"
#include "engine/Log.h"
#include "engine/Maths.h"
#include "engine/Random.h"
#include "engine/Resources.h"
#include "engine/Scenes.h"
#include "engine/World.h"
#include "engine/sound/AudioClip.h"
