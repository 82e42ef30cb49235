/*
 * Lets effects end, mirror, rescale, wait and follow, each component working by itself on the
 * object that carries it or on one it points to. The engine's show, first-frame and frame calls
 * drive most of them, while scaling waits for a call from outside. Only the two recycling
 * components share code: one merely changes how often the other's check looks.
 */
#include "combat/EffectParts.h"

#include "core/Data.h"
#include "core/Pool.h"
#include "engine/picture/Layer.h"
#include "engine/picture/Particles.h"
#include "engine/picture/Trail.h"
#include "player/Player.h"

BIND(ParticleAutoRecycleOrDestroy, Component) {
    FIELDS(TargetObj, isOnlyHide);
}
BIND(ParticleAutoDestroy, ParticleAutoRecycleOrDestroy) {}
BIND(ParticleMirror, Component) {
    FIELDS(origanlPt, origanlAngle, leftPt, leftAngle);
}
BIND(MyParticleScaler, Component) {
    CALL(SetParticleScale);
}
BIND(DoParticle, Component) {}
BIND(DelayEffect, Component) {
    FIELD(delayTime);
    CALL(DelayFunc);
}
BIND(ShowOrHideEffect, Component) {
    FIELDS(showTF, HideTF);
}
BIND(ParticleDelay, Component) {
    FIELD(m_delayTime);
}
BIND(ParticleScaler, Component) {
    FIELDS(particleScale, alsoScaleGameobject);
}
BIND(SameTransformData, Component) {
    FIELDS(targetTF, beSameWorldPos, beSameLocalPos, beSameWorldAngle, beSameLocalAngle);
}

void ParticleAutoRecycleOrDestroy::OnFirstFrame() {
    // The flag leaves the first showing to this method and later ones to OnShow, so each starts
    // one check.
    isStarted = true;
    Run(Check());
}

void ParticleAutoRecycleOrDestroy::OnShow() {
    if (isStarted) Run(Check());
}

Sequence ParticleAutoRecycleOrDestroy::Check() {
    const Ref<Particles> particles = Get<Particles>();
    // The wait comes before the first look, so an object without particles still ends after one
    // wait.
    do co_await (CheckEvery() > 0 ? Seconds(CheckEvery()) : NextFrame());
    while (particles && particles->IsAnyAlive());
    Object& ended = TargetObj ? *TargetObj : object;
    if (isOnlyHide)
        ended.Hide();
    else
        Pool::SetRecycleOrDestroy(ended);
}

void ParticleMirror::OnFrame() {
    const Ref<Player> hero = Data::self->CurPlayer;
    if (!hero || hero->IsLookRight() == isLookRight) return;
    isLookRight = !isLookRight;
    object.SetLocalPosition(isLookRight ? origanlPt : leftPt);
    object.SetLocalEulerAngles(isLookRight ? origanlAngle : leftAngle);
}

void MyParticleScaler::SetParticleScale(float particleScale) {
    // Zero must never reach prevScale, which is the next divisor.
    if (particleScale <= 0 || particleScale == prevScale) return;
    // Sizes already carry the last scale, so going from 2 to 3 multiplies them by 1.5.
    const float factor = particleScale / prevScale;
    for (const Ref<Particles>& particles : object.GetAllInChildren<Particles>(true))
        particles->Scale(factor);
    for (const Ref<Trail>& trail : object.GetAllInChildren<Trail>(true)) {
        trail->startWidth *= factor;
        trail->endWidth *= factor;
    }
    prevScale = particleScale;
}

void DoParticle::OnShow() {
    lasttime = Clock::RealTime();
}

void DoParticle::OnFrame() {
    const double now = Clock::RealTime();
    const bool isStill = Clock::timeScale == 0 && Layer::PassedFor(object) == 0;
    if (isStill) Get<Particles>()->Advance(static_cast<float>(now - lasttime));
    // Kept up while the game runs too, or the first step of a pause would make up for all the time
    // before it.
    lasttime = now;
}

void DelayEffect::OnFirstFrame() {
    SetAllActive(false);
    CallLater("DelayFunc", delayTime);
}

void DelayEffect::DelayFunc() {
    SetAllActive(true);
}

void DelayEffect::SetAllActive(bool active) {
    object.SetActive(active);
    for (const Ref<Object>& child : object.Children()) child->SetActive(active);
}

void ShowOrHideEffect::OnShow() {
    showTF->Show();
    SetActive(HideTF, false);
}

void ShowOrHideEffect::OnHide() {
    showTF->Hide();
    SetActive(HideTF, false);
}

void SameTransformData::OnFrame() {
    if (!targetTF) return;
    // World values are written before local ones, so with both flags set the local one wins.
    if (beSameWorldPos) object.SetPosition(targetTF->Position());
    if (beSameLocalPos) object.SetLocalPosition(targetTF->LocalPosition());
    if (beSameWorldAngle) object.SetRotation(targetTF->Rotation());
    if (beSameLocalAngle) object.SetLocalRotation(targetTF->LocalRotation());
}
