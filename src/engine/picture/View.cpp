/*
 * Builds a view from a camera or a box and tells which spheres it may show. Of and Box each work
 * out four matrix rows; SetClip stores them for the shaders and derives the borders from the same
 * rows, so that culling agrees with drawing. Sees needs a view made this way.
 */
#include "engine/picture/View.h"

#include "engine/picture/Camera.h"

namespace {
// The distance along an axis of the eye, as a row of a matrix: times k, plus `shift`.
Vector4 Row(const Matrix& eye, Vector3 axis, float k, float shift = 0) {
    return {axis.x * k, axis.y * k, axis.z * k, shift - Dot(axis, eye.at) * k};
}
}  // namespace

View View::Of(const Camera& camera, const Matrix& pose) {
    const float near = camera.nearPlane, far = camera.farPlane;
    if (camera.isOrthographic) {
        const Vector2 half = camera.HalfSizeAt(0);
        return Box(pose, {-half.x, -half.y, near}, {half.x, half.y, far});
    }
    View view;
    view.eye = {pose.x.Normalized(), pose.y.Normalized(), pose.z.Normalized(), pose.at};
    const Vector2 half = view.halfAtOne = camera.HalfSizeAt(1);
    // The last row yields the distance ahead, by which the others are divided later. With near 1
    // and far 3 the depth row is 2 * distance - 3: a distance of 1 gives -1 / 1, one of 3 gives 3
    // / 3.
    view.SetClip(
        {Row(view.eye, view.eye.x, 1 / half.x), Row(view.eye, view.eye.y, 1 / half.y),
         Row(view.eye, view.eye.z, (far + near) / (far - near), -2 * far * near / (far - near)),
         Row(view.eye, view.eye.z, 1)});
    return view;
}

View View::Box(const Matrix& eye, Vector3 low, Vector3 high) {
    View view;
    view.hasPerspective = false;
    view.halfAtOne = {(high.x - low.x) / 2, (high.y - low.y) / 2};
    view.eye = {eye.x.Normalized(), eye.y.Normalized(), eye.z.Normalized(), eye.at};
    // Maps from..to onto -1..1: for 2 to 6 the factor is 0.5 and the shift -2.
    const auto row = [&](Vector3 axis, float from, float to) {
        return Row(view.eye, axis, 2 / (to - from), -(to + from) / (to - from));
    };
    view.SetClip({row(view.eye.x, low.x, high.x),
                  row(view.eye.y, low.y, high.y),
                  row(view.eye.z, low.z, high.z),
                  {0, 0, 0, 1}});
    return view;
}

void View::SetClip(const std::array<Vector4, 4>& rows) {
    for (size_t i = 0; i < 4; ++i) {
        clip[i] = rows[i].x;
        clip[4 + i] = rows[i].y;
        clip[8 + i] = rows[i].z;
        clip[12 + i] = rows[i].w;
    }
    for (size_t i = 0; i < 6; ++i) {
        Vector4& border = borders[i];
        // Inside, each coordinate lies between -w and w, so w plus it and w minus it are not
        // negative. Division by the normal's length makes the sum a distance in the world's units,
        // comparable with a radius.
        border = rows[3] + rows[i / 2] * (i % 2 ? -1.f : 1.f);
        const float length = Vector3{border.x, border.y, border.z}.Length();
        border = border * (1 / std::max(length, 1e-12f));
    }
}

// A sphere just outside a corner may still pass; one that reaches into the view is not left out.
bool View::Sees(Vector3 centre, float radius) const {
    for (const Vector4& border : borders)
        if (border.x * centre.x + border.y * centre.y + border.z * centre.z + border.w < -radius)
            return false;
    return true;
}
