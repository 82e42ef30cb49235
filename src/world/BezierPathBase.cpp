/*
 * Turns two or three markers into a curve of eleven points and moves an object along it.
 * SetPathMove only reads the points that MeasurePath stored, so MeasurePath has to run first, and
 * again after a marker has moved.
 */
#include "world/BezierPathBase.h"

#include "core/Tool.h"
#include "engine/picture/Lines.h"

BIND(BezierPathBase, Component) {
    FIELDS(pathPointTFs, speed, ease);
}

List<Vector3> BezierPathBase::GetBezier(const List<Vector3>& controlPoints) {
    List<Vector3> curve;
    for (int i = 0; i < samples; ++i) {
        // Dividing by samples - 1 brings the last t to exactly 1. At i = 5, t is 0.5 and the
        // weights are 0.25, 0.5 and 0.25.
        const float t = static_cast<float>(i) / (samples - 1), back = 1 - t;
        curve.Add(controlPoints[0] * (back * back) + controlPoints[1] * (2 * t * back) +
                  controlPoints[2] * (t * t));
    }
    return curve;
}

List<Vector3> BezierPathBase::GetThreePoint(const List<Ref<Object>>& points) {
    // Needs at least two markers; those after the third are ignored.
    const Vector3 first = points[0]->Position(), second = points[1]->Position();
    if (points.Count() == 2) return {first, (first + second) / 2, second};
    return {first, second, points[2]->Position()};
}

void BezierPathBase::MeasurePath() {
    threePoints = GetThreePoint(pathPointTFs);
    realPoints = GetBezier(threePoints);
}

Tween BezierPathBase::SetPathMove(const Ref<Object>& moveTF) const {
    return Tween::Along(moveTF, realPoints, speed, PathType::CatmullRom).AtSpeed().Ease(ease);
}

void BezierPathBase::OnLateFrame() {
    if (!Lines::showPaths || pathPointTFs.Count() < 2) return;
    MeasurePath();
    Tool::SetDrawGizmosCurved(realPoints);
}
