// Rides a moving platform.
#pragma once

#include "engine/Component.h"

class MoveWithPlatform : public Component {};
