// Turns a drawn letter into distances to its edge.
#pragma once

#include <cstdint>
#include <vector>

// `coverage` holds a letter with an empty margin as wide as `reach`, row after row. In the result
// 128 is the edge, and 0 and 255 lie `reach` pixels outside and inside.
std::vector<uint8_t> MakeDistanceField(const std::vector<uint8_t>& coverage, int width,
                                       float reach);
