/*
 * Moves either end of the arc and measures the path again, so that the next flight follows the new
 * points.
 */
#include "world/SpringPath.h"

BIND(SpringPath, BezierPathBase) {}

void SpringPath::SetStartPoint(const Object& posTF) {
    pathPointTFs[0]->SetPosition(posTF.Position());
    GetPoints();
}

void SpringPath::SetEndPoint(const Object& posTF) {
    pathPointTFs[pathPointTFs.Count() - 1]->SetPosition(posTF.Position());
    GetPoints();
}
