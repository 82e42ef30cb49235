// What a camera sees at one moment: its place, the matrix for the shaders, and the borders beyond
// which nothing needs to be drawn.
#pragma once

#include <array>

#include "engine/Maths.h"

class Camera;

struct View {
    Matrix eye;                  // axes of length 1: right, up, forward
    Vector2 halfAtOne;           // half of the picture's size at a distance of one unit
    bool hasPerspective = true;  // things far away look smaller
    std::array<float, 16> clip;  // from the world to the picture, column after column

    static View Of(const Camera& camera, const Matrix& pose);
    // Between these corners, seen from a place without perspective.
    static View Box(const Matrix& eye, Vector3 low, Vector3 high);

    bool Sees(Vector3 centre, float radius) const;
    float DistanceAlong(Vector3 point) const { return Dot(point - eye.at, eye.z); }

  private:
    void SetClip(const std::array<Vector4, 4>& rows);
    std::array<Vector4, 6> borders;  // a normal that points inwards, and a distance
};
