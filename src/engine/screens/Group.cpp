/*
 * Fades a group in by counting its alpha up from 0, which is set at once.
 */
#include "engine/screens/Group.h"

#include "engine/animation/Tween.h"

BIND(Group, Component) {
    FIELDS(alpha, isTouchable);
}
BIND(Clip, Component) {}

void Group::FadeIn(float seconds) {
    alpha = 0;
    // The callback outlives this call, so it holds a Ref.
    const Ref<Group> self = *this;
    Tween::Count(object, 0, 1, seconds, [self](float seen) { self->alpha = seen; }).RealTime();
}
