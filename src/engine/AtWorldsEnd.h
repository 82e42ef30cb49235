// For parts of the engine and the game that remember something from outside the world's objects.
#pragma once

#include <functional>

// Runs it whenever a world has ended, to forget what belonged to that one. Returns true, so that a
// static constant can hold it.
bool AtWorldsEnd(std::function<void()> part);
