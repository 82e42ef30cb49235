/*
 * Reads the markers' positions and hands them to a linear tween that lasts duation seconds. They
 * are read once at the start, so a marker that moves later doesn't bend a running tween. There
 * must be at least one marker.
 */
#include "world/PathBase.h"

#include "core/Tool.h"
#include "engine/picture/Lines.h"

BIND(PathBase, Component) {
    FIELDS(pathPointTFs, isClosePath, pathType, duation);
}

List<Vector3> PathBase::Places() const {
    List<Vector3> places;
    for (const Ref<Object>& marker : pathPointTFs) places.Add(marker->Position());
    return places;
}

Tween PathBase::SetPathMove(const Ref<Object>& moveTF) const {
    List<Vector3> pathPoints = Places();
    moveTF->SetPosition(pathPoints.First());
    return Tween::Along(moveTF, pathPoints, duation, pathType, isClosePath).Ease(Ease::Linear);
}

void PathBase::OnLateFrame() {
    if (!Lines::showPaths || pathPointTFs.Count() < 2) return;
    List<Vector3> way = Places();
    // The first place is repeated so that the drawn line closes.
    if (isClosePath) way.Add(way.First());
    if (pathType == PathType::CatmullRom)
        Tool::SetDrawGizmosCurved(way);
    else
        Tool::SetDrawGizmosStraight(way);
}
