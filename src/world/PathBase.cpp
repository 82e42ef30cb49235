#include "world/PathBase.h"

BIND(PathBase, Component) {
    FIELDS(pathPointTFs, isClosePath, pathType, duation);
}

Tween PathBase::SetPathMove(const Ref<Object>& moveTF) const {
    List<Vector3> pathPoints;
    for (const Ref<Object>& marker : pathPointTFs) pathPoints.Add(marker->Position());
    moveTF->SetPosition(pathPoints.First());
    return Tween::Along(moveTF, pathPoints, duation, pathType, isClosePath).Ease(Ease::Linear);
}
