// How shapes look: places and rounds their corners, and lights them like toys. Each shape brings
// its place and size along, so no material has to be told them.
#pragma once

namespace shapeShader {
extern const char *const vertex, *const fragment;
extern const char *const skyVertex, *const skyFragment;
extern const char* const shadowFragment;
}  // namespace shapeShader
