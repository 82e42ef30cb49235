/*
 * Keeps the bound animator, or else takes one from its children.
 */
#include "garage/GandroUI.h"

#include "engine/animation/Animator.h"

BIND(GandroUI, CarGandro) {
    FIELDS(poseI, animator);
}

void GandroUI::OnCreate() {
    if (!animator) animator = GetInChildren<Animator>(true);
}
