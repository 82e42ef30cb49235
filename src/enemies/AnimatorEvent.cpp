/*
 * Fires the effects whose time has come, several in one call when the clip has jumped ahead.
 */
#include "enemies/AnimatorEvent.h"

BIND(AnimatorEvent, Component) {
    FIELD(points);
}

void AnimatorEvent::UpdateAnima(float clipTime) {
    while (fired < points.Count() && clipTime >= points[fired].aniTime)
        points[fired++].SetAnimaPoint();
}
