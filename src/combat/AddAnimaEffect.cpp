/*
 * Waits for one animator state and fires pointEffects as its clip reaches their times. Only the
 * entry at pointEffI is tested, so the list must be sorted by aniTime.
 */
#include "combat/AddAnimaEffect.h"

#include "engine/animation/Animator.h"

BIND(AddAnimaEffect, Component) {
    FIELDS(beUpdateSelf, myAnimator, curAniName, pointEffects);
}

void AddAnimaEffect::SetAddAnima(Ref<Animator> anima, const std::string& curStateName) {
    myAnimator = anima;
    curAniName = curStateName;
    object.Show();
    pointEffI = 0;
}

void AddAnimaEffect::OnShow() {
    SetInitAnima();
    pointEffI = 0;
}

void AddAnimaEffect::SetInitAnima() {
    // Entries with beCreatObj set are left as they are.
    for (const AnimaPointEffect& point : pointEffects)
        if (point.effectObj && !point.beCreatObj) point.effectObj->Hide();
}

void AddAnimaEffect::OnFrame() {
    if (beUpdateSelf) UpdateAnima();
}

void AddAnimaEffect::UpdateAnima() {
    if (!myAnimator || pointEffI >= pointEffects.Count()) return;
    const StateInfo state = myAnimator->State();
    const AnimaPointEffect& next = pointEffects[pointEffI];
    // With entries at 0.1 and 0.2 and a clip already at 0.5, they fire in two successive calls.
    if (!state.IsName(curAniName) || state.normalizedTime < next.aniTime || !next.effectObj) return;
    next.SetAnimaPoint();
    if (++pointEffI == pointEffects.Count()) object.Hide();
}
