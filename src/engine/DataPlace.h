// Where data/ lies on this machine, for tools that write there while the game is being made.
// Whoever only reads asks Resources.
#pragma once

#include <string>

const std::string& DataPlace();
