#include "combat/EffectParts.h"

#include "core/Pool.h"
#include "engine/picture/Particles.h"
#include "engine/picture/Trail.h"

BIND(ParticleAutoRecycleOrDestroy, Component) {
    FIELDS(TargetObj, isOnlyHide);
}
BIND(ParticleAutoDestroy, ParticleAutoRecycleOrDestroy) {}
BIND(MyParticleScaler, Component) {
    CALL(SetParticleScale);
}

void ParticleAutoRecycleOrDestroy::OnFirstFrame() {
    isStarted = true;
    Run(Check());
}

void ParticleAutoRecycleOrDestroy::OnShow() {
    if (isStarted) Run(Check());
}

Sequence ParticleAutoRecycleOrDestroy::Check() {
    const Ref<Particles> particles = Get<Particles>();
    do co_await (CheckEvery() > 0 ? Seconds(CheckEvery()) : NextFrame());
    while (particles && particles->IsAnyAlive());
    Object& ended = TargetObj ? *TargetObj : object;
    if (isOnlyHide)
        ended.Hide();
    else
        Pool::SetRecycleOrDestroy(ended);
}

void MyParticleScaler::SetParticleScale(float particleScale) {
    if (particleScale <= 0 || particleScale == prevScale) return;
    const float factor = particleScale / prevScale;
    for (const Ref<Particles>& particles : object.GetAllInChildren<Particles>(true))
        particles->Scale(factor);
    for (const Ref<Trail>& trail : object.GetAllInChildren<Trail>(true)) {
        trail->startWidth *= factor;
        trail->endWidth *= factor;
    }
    prevScale = particleScale;
}
