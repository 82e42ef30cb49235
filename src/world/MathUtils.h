// How things that follow a spline path speed up and slow down within a segment, and turn smoothly
// from one marker's rotation to the next.
#pragma once

#include "engine/Maths.h"

namespace MathUtils {
// Eases in up to the share k1 and out from the share k2 on, with an even pace between; 0 to 1.
float Ease(float t, float k1, float k2);

// Between q0 and q1, without a kink at either; a0 and a1 come from GetSquadIntermediate.
Quaternion GetQuatSquad(float t, Quaternion q0, Quaternion q1, Quaternion a0, Quaternion a1);
Quaternion GetSquadIntermediate(Quaternion before, Quaternion at, Quaternion after);
}  // namespace MathUtils
