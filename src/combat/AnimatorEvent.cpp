/*
 * Arms a list of animation points, then fires each one in the first update whose clip time has
 * reached it; a flag per point keeps it from firing again until SetInit runs.
 */
#include "combat/AnimatorEvent.h"

BIND(AnimatorEvent, Component) {
    FIELD(pointEffects);
}

void AnimatorEvent::SetInit() {
    pointIns.assign(static_cast<size_t>(pointEffects.Count()), false);
    for (const AnimaPointEffect& point : pointEffects)
        if (!point.beCreatObj && point.effectObj) point.effectObj->Hide();
}

void AnimatorEvent::UpdateAnima(float clipTime) {
    // Counts the flags, not the points, so nothing fires before SetInit has run.
    for (size_t i = 0; i < pointIns.size(); ++i) {
        const AnimaPointEffect& point = pointEffects[static_cast<int>(i)];
        if (pointIns[i] || clipTime < point.aniTime) continue;
        pointIns[i] = true;
        point.SetAnimaPoint();
    }
}

void AnimatorEvent::HideMyself() {
    for (const AnimaPointEffect& point : pointEffects) point.HideMyself();
}
