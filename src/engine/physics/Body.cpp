/*
 * Turns pushes into velocity for the physics step, and keeps the body in Space for as long as its
 * object is shown.
 */
#include "engine/physics/Body.h"

#include "engine/physics/Space.h"

BIND(Body, Component) {
    FIELDS(useGravity, isKinematic, isUpright, lockX, lockY, lockZ, mass, velocity);
}

void Body::Push(Vector3 impulse) {
    if (!isKinematic) velocity += impulse / mass;
}

void Body::PushFromBlast(float impulse, Vector3 place, float radius, float lift) {
    const Vector3 way = object.Position() - place;
    // At 3 units from a blast of radius 4, a quarter of the impulse is left; beyond 4, nothing.
    const float fading = radius > 0 ? Clamp01(1 - way.Length() / radius) : 1;
    Push((way + Vector3::up * lift).Normalized() * (impulse * fading));
}

void Body::OnCreate() {
    Space::Get().LinkBodies();
}
void Body::OnShow() {
    Space::Get().Add(*this);
}
void Body::OnHide() {
    Space::Get().Remove(*this);
    velocity = {};  // or it would fly on when the pool shows it again
}
void Body::OnDestroy() {
    if (object.IsActive()) Space::Get().LinkBodies();
}
